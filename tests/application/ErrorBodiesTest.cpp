// What a designer sees of a failure: the message, and the faulty faces.
#include "Attribute.h"
#include "Designer.h"
#include "TrevalonGeometryServices.h"
#include "ZORBody.h"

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

  static int CountFaces(const ZORBaseUnknown_var& body) {
    int vertices = 0, edges = 0, faces = 0, domains = 0;
    ZORBody_var(body)->GetNumberOfCells(vertices, edges, faces, domains);
    return faces;
  }

  static constexpr std::initializer_list<double> CrossedProfile = {0, 0, 20, 20, 20, 0, 0, 10};
  static constexpr std::initializer_list<double> GoodProfile = {0, 0, 20, 0, 20, 20, 0, 20};
  const ZORISpecObject_var m_plate = m_designed->AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var m_boss = m_designed->AddBlock("Boss", {20, 20, 20}, {10, 30, 10});
  const ZORISpecObject_var m_slot =
      m_designed->AddBlock("Slot", {40, 10, 40}, {50, 10, -10}, operand::Removed);
};

TEST_F(ErrorBodies, TheyComeAndGoWithTheFailure) {
  const char* const insideOut = "Boss: A shell of a solid is turned inside out.";
  EXPECT_EQ(Update(), "");
  for (int round = 0; round < 2; ++round) {
    SetProfile(m_boss, CrossedProfile);
    for (const double height : {20, 30}) {
      SetHeight(m_slot, 2 * height);  // whatever else is updated, the failure stays
      for (int again = 0; again < 2; ++again) {
        EXPECT_EQ(Update(), insideOut);
        EXPECT_NEAR(Volume(), 64000, 1e-6);
        const ZORListValZORBaseUnknown_var bodies = BodiesOn(m_boss);
        ASSERT_EQ(bodies.Size(), 1);
        EXPECT_EQ(CountFaces(bodies[1]), 6);
      }
    }

    SetProfile(m_boss, GoodProfile);
    SetHeight(m_boss, 0);
    const std::string other = Update();
    EXPECT_TRUE(other != "" && other != insideOut) << other;
    EXPECT_EQ(BodiesOn(m_boss).Size(), 0);

    SetHeight(m_boss, 20);
    EXPECT_EQ(Update(), "");
    EXPECT_NEAR(Volume(), 64000, 1e-6);
    EXPECT_EQ(BodiesOn(m_boss).Size(), 0);
  }
}

TEST_F(ErrorBodies, AReopenedPartMakesThemAnew) {
  SetProfile(m_boss, CrossedProfile);
  EXPECT_NE(Update(), "");
  Reopen();
  EXPECT_EQ(BodiesOn(Find("Boss")).Size(), 0);
  EXPECT_NE(Update(), "");
  EXPECT_EQ(BodiesOn(Find("Boss")).Size(), 1);
}

}  // namespace
