// Upgrades of bodies, and of the boolean operations that an older software made in them.
#include "Elements.h"
#include "UpgradeAsDesigner.h"
#include "ZOREFmUpgradeMngtCFSAdpt.h"

// Makes the operations that replace the old ones. With `withoutResult`, the new operations have no result. So
// they can't replace the old ones, and the upgrade fails.
class ZOREFmUpgradeMngtTestThinCFS
    : public ZORExtension<ZOREFmUpgradeMngtTestThinCFS, ZOREFmUpgradeMngtCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmUpgradeMngt::MetaObject, {"ThinPrtCFS"}};

  HRESULT UpgradeNewCFSBooleanFastRun(ZORBaseUnknown* old, ZORSoftwareConfiguration*, ZORBaseUnknown*,
                                      ZORBaseUnknown* second, ZORMbiBooleanOperationType type,
                                      ZORBaseUnknown** made) override {
    const HRESULT code = TrevalonBooleanOperationCFSInternalServices::InstanciateGenericBooleanOperationCFS(
        GetImpl(), nullptr, old, second, type, nullptr, nullptr, nullptr, made);
    if (withoutResult) {
      const ZORISpecAttrAccess_var access(*made);
      access->UnsetValue(KeyNamed(access, "_ResultOUT"));
    }
    return code;
  }

  static inline bool withoutResult = false;
};
ZOR_REGISTER_BOA(ZORIFmUpgradeMngt, ZOREFmUpgradeMngtTestThinCFS)

namespace {

using Operations = TrevalonBooleanOperationCFSInternalServices;

class RenewedOperations : public Elements {
 protected:
  RenewedOperations() { EXPECT_EQ(Load(m_cfs), S_OK); }

  // Tells for each operation its type, and the position of the operation whose result it starts from. At the
  // end stands the position of the operation that makes the result of the combining shape.
  std::string Describe() const {
    const auto operations = GetOperations(m_cfs);
    const auto placeOf = [&](const ZORBaseUnknown_var& result) {
      return std::to_string(
          result ? operations.Locate(TrevalonBasicServices::GetMasterFeature(result, ZORMfMasterType_Owner))
                 : 0);
    };
    std::string text;
    for (const ZORISpecObject_var& operation : operations) {
      ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
      ZORISpecObject_var in;
      Operations::GetBooleanOperationType(operation, type);
      TrevalonBasicServices::GetResultIn(operation, &in.Receive());
      text += std::to_string(type) + " from " + placeOf(in) + ", ";
    }
    return text + "out " + placeOf(TrevalonBasicServices::GetResultOut(m_cfs, TRUE));
  }

  const ZORISpecObject_var m_cfs = AddThinCFS();
};

TEST_F(RenewedOperations, StandWhereTheOldOnesStood) {
  const auto old = GetOperations(m_cfs);
  const std::string before = Describe();
  const int features = CountFeatures();
  for (const bool fails : {true, false}) {
    ZOREFmUpgradeMngtTestThinCFS::withoutResult = fails;
    ZORBoolean upgraded = FALSE;
    EXPECT_EQ(dynamic_cast<ZOREFmUpgradeMngtCFSAdpt&>(*ZORIFmUpgradeMngt_var(m_cfs))
                  .UpgradeAllCFSBoolean(upgraded, nullptr),
              fails ? E_FAIL : S_OK);
    EXPECT_EQ(upgraded, !fails);
    EXPECT_EQ(Describe(), before);
    EXPECT_EQ(CountFeatures(), features);
    for (const ZORISpecObject_var& each : GetOperations(m_cfs)) EXPECT_EQ(old.Locate(each) != 0, fails);
  }
}

TEST_F(Elements, ABodyWithoutCombiningShapeHasNothingToUpgrade) {
  const Traces traces;
  UpgradeAsDesigner(Make("MainFunctionalSet", "TrevalonFeatures.feat"));
  EXPECT_EQ(traces.GetText(), "");
}

}  // namespace
