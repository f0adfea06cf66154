// A part can keep the modeler's warnings for the designer.
#include <gtest/gtest.h>

#include "Chain.h"
#include "ZORExtension.h"
#include "ZORIBuild.h"
#include "ZORIMbiUIContext.h"
#include "ZORIQORWarningDiagnosisMng.h"
#include "ZORMbiBuildBehavior.h"
#include "ZORVGXDiagnosis.h"

namespace {

// These three connect the test with the extensions below: the first two are the answers that the
// extensions give, and the third counts what was stored.
bool g_keeps = false;
bool g_isEdited = false;
int g_kept = 0;

}  // namespace

class ZORETestWarningsPart : public ZORExtension<ZORETestWarningsPart, ZORIQORWarningDiagnosisMng> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIQORWarningDiagnosisMng::MetaObject, {"MechanicalPart"}};

  ZORBoolean IsWarningDiagnosisModeOn() override { return g_keeps; }
  HRESULT StoreWarningDiagnosis(const ZORISpecObject_var&,
                                const ZORListPtrZORVGXDiagnosis& diagnoses) override {
    // Adds to the count rather than setting it, so the test has to clear it before each case.
    g_kept += diagnoses.Size();
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIQORWarningDiagnosisMng, ZORETestWarningsPart)

class ZORETestUIContextPrism : public ZORExtension<ZORETestUIContextPrism, ZORIMbiUIContext> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIMbiUIContext::MetaObject, {"TestPrismSpecification"}};

  HRESULT IsInUIContext(int, ZORBoolean& answer) override {
    // Gives the same answer for every context that is asked for.
    answer = g_isEdited;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIMbiUIContext, ZORETestUIContextPrism)

namespace {

TEST(Warnings, ThePartKeepsThemWhenItIsAskedTo) {
  constexpr unsigned int always = 0;
  constexpr unsigned int duringEdition = ZORMbiBuildBehavior_WarningOnlyOnEditionFeature;
  struct Case {
    const char* name;
    bool keeps;
    unsigned int behavior;
    bool isEdited;
    int warnings;
    HRESULT code;
    int kept;
  };
  // S_FALSE means that the part doesn't keep warnings or that there are none. A warning held back
  // because the feature isn't being edited still gives S_OK, so only the count tells that case
  // from a stored one.
  const Case cases[] = {
      {"nobody keeps them", false, always, false, 1, S_FALSE, 0},
      {"there are none", true, always, false, 0, S_FALSE, 0},
      {"kept", true, always, false, 1, S_OK, 1},
      {"not edited now", true, duringEdition, false, 1, S_OK, 0},
      {"edited now", true, duringEdition, true, 1, S_OK, 1},
  };
  Chain chain;
  const Block block = chain.Add({1, 1, 1});
  const ZORIBuild_var build(block.GetSpecification());
  for (const Case& each : cases) {
    SCOPED_TRACE(each.name);
    g_keeps = each.keeps;
    g_isEdited = each.isEdited;
    g_kept = 0;
    testprism::SetBehavior(each.behavior);
    const auto warning = ZORHandle<ZORVGXDiagnosis>::Adopt(new ZORVGXDiagnosis("The faces nearly touch."));
    ZORListPtrZORVGXDiagnosis warnings;
    // Without a warning the list is passed on empty, which is the case "there are none".
    if (each.warnings) warnings.Append(warning);
    EXPECT_EQ(build->StoreWarningDiagnosisForUI(warnings), each.code);
    EXPECT_EQ(g_kept, each.kept);
  }
  // The behavior and g_keeps outlive the test and would otherwise affect later ones.
  testprism::SetBehavior(0);
  g_keeps = false;
}

}  // namespace
