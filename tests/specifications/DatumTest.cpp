// Datums, which are copies of geometry that don't follow the original; and sketches that move with their axis
// system.
#include "Structure.h"
#include "TrevalonGeometryServices.h"
#include "ZORISketch.h"
#include "ZORMathPoint.h"
#include "ZORMathTransformation.h"

namespace {

using Geometry = TrevalonGeometryServices;

TEST_F(Structure, MakingADatumOfADatumGivesItBackUnlessSomebodyUsesIt) {
  const ZORISpecObject_var datum = Make("datum", m_part, "TestDatum", "FRTCTests.feat");
  ZORISpecObject_var made;
  const auto datumize = [&] {
    return Geometry::Datumize(datum, &made.Receive(), ZORIFunctionalServices::Datumize_ReplaceIfNecessary,
                              nullptr, FALSE);
  };
  // Nothing uses the datum yet, so the call succeeds without a copy and hands back the very
  // feature it was given.
  EXPECT_TRUE(Succeeded(datumize()));
  EXPECT_EQ(made, datum);

  const int features = CountFeatures();
  const ZORISpecObject_var user = Add("user");
  ASSERT_EQ(ZORISpecAttrAccess_var(user)->SetSpecObject(FeatureTest::Add(user, "Uses", tk_specobject, sp_IN),
                                                        datum),
            S_OK);
  // "user" now points at the datum, so the same call is refused and leaves the handle empty. The
  // count has grown by one, which is "user" itself, so the refusal leaves no half-made copy
  // behind.
  EXPECT_TRUE(Failed(datumize()));
  EXPECT_FALSE(made);
  EXPECT_EQ(LastError(), "0010");
  EXPECT_EQ(CountFeatures(), features + 1);
}

TEST_F(Structure, ASketchMovesWithItsAxisSystem) {
  const ZORISpecObject_var feature = Make("sketch", m_part, "TestSketch", "FRTCTests.feat");
  const ZORISketch_var sketch(feature);
  double origin[3] = {1, 2, 3}, first[3] = {2, 0, 0}, second[3] = {0, 2, 0};
  ASSERT_EQ(sketch->SetAbsoluteAxisData(origin, first, second), S_OK);
  // Reads the axis data back into the shared arrays and compares the origin and the first
  // direction. The second direction is read but not compared.
  const auto expect = [&](std::initializer_list<double> place, std::initializer_list<double> direction) {
    sketch->GetAbsoluteAxisData(origin, first, second);
    for (int i = 0; i < 3; ++i) {
      EXPECT_NEAR(origin[i], place.begin()[i], 1e-12);
      EXPECT_NEAR(first[i], direction.begin()[i], 1e-12);
    }
  };
  EXPECT_EQ(Geometry::MoveSketchAxisData(feature, ZORMathPoint{1, 2, 3}), S_OK);
  expect({1, 2, 3}, {2, 0, 0});  // the sketch lies at this point already, so its axes stay as they are
  // A real move brings the directions to unit length: the first one was set as (2, 0, 0) and comes
  // back as (1, 0, 0).
  EXPECT_EQ(Geometry::MoveSketchAxisData(feature, ZORMathPoint{5, 2, 3}), S_OK);
  expect({5, 2, 3}, {1, 0, 0});
  // The first nine numbers are the images of the three axes, and the last three are the shift. The
  // point (5, 2, 3) becomes 5*(0, 1, 0) + 2*(-1, 0, 0) + 3*(0, 0, 1) + (0, 0, 10), which is (-2,
  // 5, 13).
  const double quarterTurn[12] = {0, 1, 0, -1, 0, 0, 0, 0, 1, 0, 0, 10};
  EXPECT_EQ(Geometry::MoveSketchAxisData(feature, ZORMathTransformation(quarterTurn)), S_OK);
  expect({-2, 5, 13}, {0, 1, 0});
  EXPECT_EQ(Geometry::MoveSketchAxisData(m_part, ZORMathPoint{5, 2, 3}), E_FAIL);
}

}  // namespace
