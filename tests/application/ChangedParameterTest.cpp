// What follows when a parameter inside a user-defined feature changes, and when an instance is pasted.
#include "Bracket.h"
#include "TrevalonUDFServices.h"
#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"
#include "ZORSoftwareConfiguration.h"

namespace {

// Answers the names of the features, each with a space behind it; "-" when there is no list.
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
  // What each call has told: the called modifier, the changed feature, all its modifiers, and those of them
  // that were called before with success.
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
  const ZORISpecObject_var udf = m_designed->Instantiate(DesignedPart::MakeTemplate("Own", {m_rib}));
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(udf, m_boss), S_OK);
  for (const char* name : {"Cap", "Bad", "Lid"}) {
    const ZORISpecObject_var modifier =
        m_designed->AddSpecification("WatchedModifier", "ChangedParameterTests.feat", name, operand::Added);
    DesignedPart::Modify(m_boss, modifier);
  }
  ZORError* error = new ZORError;  // an error from before, which the call releases
  EXPECT_EQ(TrevalonUDFServices::ManageUdfFuncSpecForParamChange(udf, m_boss, &error), E_FAIL);
  EXPECT_EQ(error, nullptr);
  EXPECT_EQ(ZOREFmInitWatchedModifier::s_told,
            (std::vector<std::string>{"Cap: Boss, Cap Bad Lid , -", "Bad: Boss, Cap Bad Lid , Cap ",
                                      "Lid: Boss, Cap Bad Lid , Cap "}));
}

using PastedInstance = Bracket;

TEST_F(PastedInstance, IsBroughtUpToDateAndDropsErrorsFromBefore) {
  const auto configuration = ZORSoftwareConfiguration_var::Adopt(new ZORSoftwareConfiguration);
  const ZORISpecObject_var source = DesignedPart::MakeTemplate("Own", {m_rib});
  const ZORISpecObject_var copy = m_designed->Instantiate(source);
  ZORFmIsUdfData data;
  for (ZORFmIsUdfData* record : {&data, static_cast<ZORFmIsUdfData*>(nullptr)}) {
    ZORError* error = new ZORError;
    EXPECT_EQ(
        TrevalonUDFServices::ManageUdfForCCPAS(copy, configuration, source, nullptr, nullptr, record, &error),
        S_FALSE);  // the copy keeps its name
    EXPECT_EQ(error, nullptr);
  }
  EXPECT_EQ(data.manageContributionMode,
            static_cast<unsigned>(ZORFmManageContribution_WithUpdate |
                                  ZORFmManageContribution_EvaluateInternalFRTCResult));
}

}  // namespace
