// Which combining shape governs an element.
#include "Shapes.h"
#include "ZORI3DGeometricalElement.h"

namespace {

using Services = TrevalonCFSServices;

class FindingTest : public Shapes {
 protected:
  // A failed search and an empty answer both come back as null, so EXPECT_FALSE on the result
  // covers either.
  static ZORICFS_var Find(const ZORISpecObject_var& element, const char* type = "") {
    ZORICFS_var cfs;
    return Succeeded(Services::GetCFS(element, &cfs.Receive(), type)) ? cfs : nullptr;
  }
};

TEST_F(FindingTest, WhateverBelongsToABodyLeadsToItsCombiningShape) {
  // The second body gets a shape of its own, so a search that merely took some shape of the
  // document could return the wrong one.
  const ZORISpecObject_var body = AddBody(), other = AddBody();
  const ZORICFS_var cfs = AddShape(body);
  AddShape(other);
  const ZORISpecObject_var specification = AddSpecification(body, 1, 1);
  const ZORISpecObject_var operand = AddOperand(cfs, "A");
  const ZORISpecObject_var result = Make("FunctionalSolid", "TrevalonFeatures.feat");
  Write(result, "_CFS", ZORISpecObject_var(cfs));

  struct Case {
    const char* what;
    ZORISpecObject_var element;
  };
  const Case cases[] = {{"the shape itself", cfs},
                        {"body", body},
                        {"specification", specification},
                        {"element of the shape", operand},
                        {"contribution", Add(operand, "ShapeContribution")},
                        {"functional result", result}};
  for (const Case& c : cases) EXPECT_EQ(Find(c.element), cfs) << c.what;
  EXPECT_FALSE(Find(Make()));
}

TEST_F(FindingTest, TheTypeChoosesAmongSeveral) {
  const ZORISpecObject_var body = AddBody();
  const ZORICFS_var ours = AddShape(body), thin = AddShape(body, 1, "ThinPrtCFS");
  // With two shapes and no type to choose by, the answer is null and not simply the first shape.
  EXPECT_FALSE(Find(body));
  EXPECT_EQ(Find(body, "TestCFS"), ours);
  EXPECT_EQ(Find(body, "ThinPrtCFS"), thin);
  EXPECT_FALSE(Find(body, "UnheardOf"));
  // Now two shapes are of type TestCFS, so the type that singled out ours a moment ago no longer
  // decides.
  AddShape(body);
  EXPECT_FALSE(Find(body, "TestCFS"));
}

// Each of two results names the other one as its combining shape, as damaged documents may have it.
TEST_F(FindingTest, LinksInACircleLeadNowhere) {
  const ZORISpecObject_var first = Make("FunctionalSolid", "TrevalonFeatures.feat");
  const ZORISpecObject_var second = Make("FunctionalSolid", "TrevalonFeatures.feat");
  Write(first, "_CFS", second);
  Write(second, "_CFS", first);
  EXPECT_FALSE(Find(first));
}

TEST_F(FindingTest, AnElementLiesInACombiningShapeOrOnlyFeedsIt) {
  const ZORISpecObject_var body = AddBody(), other = AddBody();
  const ZORICFS_var cfs = AddShape(body);
  const ZORISpecObject_var inside = AddOperand(cfs, "A");
  const ZORISpecObject_var specification = AddSpecification(body, 1, 1);
  AddShape(other);
  const ZORISpecObject_var stranger = AddSpecification(other, 1, 1);

  struct Case {
    const char* what;
    ZORISpecObject_var element;
    // The field in means strictly inside, so it is false for the shape itself. An element inside
    // also counts as impacting, but the shape doesn't impact itself.
    bool in, inOrIs, impacts;
  };
  const Case cases[] = {{"inside", inside, true, true, true},
                        {"itself", cfs, false, true, false},
                        {"specification", specification, false, false, true},
                        {"specification of another body", stranger, false, false, false}};
  for (const Case& c : cases) {
    SCOPED_TRACE(c.what);
    // The flags start as FALSE, so each TRUE that a case expects must have been written by the
    // service.
    ZORBoolean in = FALSE, inOrIs = FALSE, impacts = FALSE;
    EXPECT_EQ(Services::IsInCFS(c.element, in, body), S_OK);
    EXPECT_EQ(Services::IsACFSOrIsInCFS(c.element, inOrIs, nullptr), S_OK);
    EXPECT_EQ(Services::IsInOrImpactCFS(body, c.element, nullptr, impacts), S_OK);
    // IsInCFS counts the shape as lying in itself. For "itself" c.in is false, and the comparison
    // with cfs turns the expected value into true.
    EXPECT_EQ(in != FALSE, c.in || c.element == cfs);
    EXPECT_EQ(inOrIs != FALSE, c.inOrIs);
    EXPECT_EQ(impacts != FALSE, c.impacts);
  }
}

}  // namespace
