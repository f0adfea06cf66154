// What learns that a parameter inside a user-defined feature has changed.
#include "Bracket.h"
#include "OwnedList.h"
#include "TrevalonUDFServices.h"
#include "ZOREFmInitFuncSpecAdpt.h"

namespace {

std::string NamesOf(const ZORListValZORBaseUnknown_var* features) {
  std::string names;
  if (!features) return "-";
  for (const ZORBaseUnknown_var& feature : *features)
    names += ZORISpecObject_var(feature)->GetDisplayName().GetText() + " ";
  return names;
}

}  // namespace

class ZOREFmInitWatchedModifier : public ZORExtension<ZOREFmInitWatchedModifier, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"WatchedModifier"}};
  static inline std::vector<std::string> s_told;

  HRESULT InitAfterUDFParameterChange(ZORBaseUnknown*, ZORBaseUnknown* modified,
                                      ZORListValZORBaseUnknown_var* modifiers,
                                      ZORListValZORBaseUnknown_var* handled) override {
    const std::string name = ZORISpecObject_var(this)->GetDisplayName().GetText();
    s_told.push_back(name + ": " + ZORISpecObject_var(modified)->GetDisplayName().GetText() + ", " +
                     NamesOf(modifiers) + ", " + NamesOf(handled));
    return name == "Bad" ? E_FAIL : S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitWatchedModifier)

namespace {

using ChangedParameter = Bracket;

TEST_F(ChangedParameter, ReachesAllModifiersOfTheFeature) {
  const ZORISpecObject_var udf = Make("UdfFunctionalSpecification", "TrevalonRepTemplate.feat");
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(udf, m_boss), S_FALSE);
  for (const char* name : {"Cap", "Bad", "Lid"}) {
    const ZORISpecObject_var modifier =
        m_designed->AddSpecification("WatchedModifier", "ChangedParameterTests.feat", name, operand::Added);
    DesignedPart::Modify(m_boss, modifier);
  }
  ZORError* error = new ZORError;  // from before
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(udf, m_boss, &error), E_FAIL);
  EXPECT_EQ(error, nullptr);
  EXPECT_EQ(ZOREFmInitWatchedModifier::s_told,
            (std::vector<std::string>{"Cap: Boss, Cap Bad Lid , -", "Bad: Boss, Cap Bad Lid , Cap ",
                                      "Lid: Boss, Cap Bad Lid , Cap "}));
}

}  // namespace
