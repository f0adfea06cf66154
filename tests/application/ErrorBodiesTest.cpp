// What a designer sees of a failure: the message, and the faulty faces.
#include "Attribute.h"
#include "Designer.h"
#include "TrevalonGeometryServices.h"

namespace {

class ErrorBodies : public Designer {
 protected:
  static ZORListValZORBaseUnknown_var BodiesOn(const ZORISpecObject_var& feature) {
    ZORListValZORBaseUnknown_var bodies;
    ZORBoolean has = FALSE;
    EXPECT_EQ(TrevalonGeometryServices::HasBodyOnError(feature, has, &bodies, &bodies, &bodies), S_OK);
    EXPECT_EQ(has, bodies.Size() > 0);
    return bodies;
  }
  static void SetProfile(const ZORISpecObject_var& block, std::initializer_list<double> corners) {
    ZORListValdouble list;
    for (const double number : corners) list.Append(number);
    const Attribute profile(block, prism::Profile);
    profile.access->SetListDouble(profile.key, list);
  }

  const ZORISpecObject_var m_plate = m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_designed->AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_slot =
      m_designed->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
};

TEST_F(ErrorBodies, TheyComeAndGoWithTheFailure) {
  EXPECT_EQ(Update(), "");
  EXPECT_NEAR(Volume(), 64000, 1e-6);

  SetProfile(m_boss, {0, 0, 20, 20, 20, 0, 0, 10});
  EXPECT_EQ(Update(), "Boss: A shell of a solid is turned inside out.");
  EXPECT_NEAR(Volume(), 64000, 1e-6);
  EXPECT_EQ(BodiesOn(m_boss).Size(), 1);
}

}  // namespace
