// What designers, formulas and rules do to specifications through their parameters.
#include "Bracket.h"
#include "ZORIKeshParm.h"
#include "ZORKeshValue.h"

namespace {

class Parameters : public Bracket {
 protected:
  static ZORIKeshParm_var ParameterOf(const ZORISpecObject_var& block, const char* attribute) {
    const ZORISpecAttrAccess_var access(block);
    return ZORKesh_GetParm(access, KeyNamed(access, attribute), 1);
  }
  static void SetActivity(const ZORISpecObject_var& block, bool active) {
    ParameterOf(block, "_Activity")->SetValue(ZORKeshValue::OfBoolean(active));
  }
};

TEST_F(Parameters, TheActivityParameterSwitchesASpecification) {
  EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6);
  ZORISpecObject_var boss = m_boss;
  for (const char* when : {"as made", "reopened"}) {
    SetActivity(boss, false);
    EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6) << when;
    SetActivity(boss, true);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6) << when;
    SetActivity(boss, false);
    Reopen();
    boss = Find("Boss");
    EXPECT_NEAR(UpdatedVolume(), 107000, 1e-6) << when;
    SetActivity(boss, true);
    EXPECT_NEAR(UpdatedVolume(), 119000, 1e-6) << when;
  }
}

}  // namespace
