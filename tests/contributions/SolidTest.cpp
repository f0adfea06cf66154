// What contributions make of the solid.
#include <memory>

#include "Contributions.h"
#include "TrevalonGNServices.h"
#include "ZORBody.h"
#include "ZORDynMassProperties3D.h"
#include "ZORError.h"

namespace {

class Solid : public Contributions {
 protected:
  // Answers the volume of the result after an update, or 0 without a body. An update error fails
  // the test, but the volume is still measured.
  double Update() {
    try {
      m_cfs->Update(nullptr);
    } catch (ZORError* error) {
      ADD_FAILURE() << error->GetNLSMessage().GetText();
      error->Flush();
    }
    ZORBody_var body;
    TrevalonGNServices::GetBody(In(m_cfs, KeyNamed(ZORISpecAttrAccess_var(m_cfs), "_ResultOUT")), body);
    if (!body) return 0;
    return std::unique_ptr<ZORDynMassProperties3D>(ZORPGMDynCreateMassProperties3D(nullptr, body))
        ->GetVolume();
  }
};

TEST_F(Solid, IsWhatSpecificationsAddLessWhatTheyRemove) {
  const ZORISpecObject_var slot = AddBlock({40, 10, 40}, {50, 10, -10}, {operand::Removed});
  ASSERT_EQ(Manage(slot), S_OK);
  EXPECT_NEAR(Update(), 0, 1e-6);  // there is nothing yet that it could remove from

  const ZORISpecObject_var plate = AddBlock({100, 60, 10}, {0, 0, 0}, {operand::Added});
  const ZORISpecObject_var boss = AddBlock({20, 20, 20}, {10, 30, 10}, {operand::Added});
  ASSERT_EQ(Manage(m_rootSet), S_OK);
  // The plate has 100 x 60 x 10 = 60000 and the boss 20 x 20 x 20 = 8000. The slot cuts 40 x 10 x
  // 10 = 4000 out of the plate and misses the boss.
  EXPECT_NEAR(Update(), 64000, 1e-6);

  SetOperands(boss, {operand::Removed});
  ASSERT_EQ(Manage(boss), S_OK);
  // The boss stands on top of the plate and so removes nothing from it: 60000 - 4000.
  EXPECT_NEAR(Update(), 56000, 1e-6);
  SetOperands(boss, {operand::Added});
  ASSERT_EQ(Manage(boss), S_OK);
  EXPECT_NEAR(Update(), 64000, 1e-6);

  SetOperands(plate, {});  // neither the first nor the last of its element
  ASSERT_EQ(Manage(plate), S_OK);
  // Without the plate only the boss is left.
  EXPECT_NEAR(Update(), 8000, 1e-6);
}

}  // namespace
