// What functional features hold: in which order, what they refuse, and where it goes instead.
#include "Structure.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORMbiAttribute.h"

namespace {

class Descendants : public Structure {
 protected:
  // A feature without father.
  ZORISpecObject_var MakeAlone(const char* name, const char* type = "FunctionalSpecification",
                               const char* catalog = Catalog) {
    return Make(name, nullptr, type, catalog);
  }

  // A contribution with a result of its own.
  ZORISpecObject_var MakeContribution(const char* name) {
    // The contribution is made without a father, so each test can choose when and where it enters
    // an element.
    const ZORISpecObject_var contribution = MakeAlone(name, "ShapeContribution");
    Write(contribution, ZORMbiAttribute_ResultOUT, FeatureTest::Make("MfSolidGeom"));
    return contribution;
  }
  static ZORISpecObject_var ResultOf(const ZORISpecObject_var& feature) {
    return In(feature, KeyNamed(ZORISpecAttrAccess_var(feature), ZORMbiAttribute_ResultOUT));
  }
};

// Positions count from 1. "c" goes before "a b", "d" at 2 gives "c d a b", and "e" at 9 lies past
// the end and is put last. Position 0 is refused, and "f" stays without father. The body and its
// root set list the same children, because what is appended to the body lands in that set.
TEST_F(Descendants, AFunctionalBodyKeepsItsContentInOrder) {
  const ZORIDescendants_var children(m_body);
  children->Append(MakeAlone("a"));
  children->Append(MakeAlone("b"));
  children->Prepend(MakeAlone("c"));
  children->AddChild(MakeAlone("d"), 2);
  children->AddChild(MakeAlone("e"), 9);
  const ZORISpecObject_var unplaced = MakeAlone("f");
  children->AddChild(unplaced, 0);
  EXPECT_FALSE(FatherOf(unplaced));
  EXPECT_EQ(ChildrenOf(m_rootSet), "c d a b e");
  EXPECT_EQ(ChildrenOf(m_body), "c d a b e");
  EXPECT_EQ(children->GetNumberOfChildren(), 5);

  // Each round starts from the order that the round before left. The feature is taken out first
  // and then put in at the position counted without it: "c d a e" with "b" at 3 gives "c d b a e".
  // Positions past the end mean last, and negative ones mean first.
  for (const auto& [position, order] : {std::pair{1, "b c d a e"}, std::pair{3, "c d b a e"},
                                        std::pair{9, "c d a e b"}, std::pair{-2, "b c d a e"}}) {
    const ZORISpecObject_var moved = Child(m_rootSet, "b");
    children->ChangePosition(moved, position);
    EXPECT_EQ(ChildrenOf(m_rootSet), order) << "to " << position;
  }
  EXPECT_EQ(children->GetPosition(Child(m_rootSet, "c")), 2);
  EXPECT_EQ(children->GetChildAtPosition(2), Child(m_rootSet, "c"));
  EXPECT_FALSE(children->GetChildAtPosition(6));

  const ZORISpecObject_var inner = AddSpecification("inner", AddSet("set"));
  // A feature that isn't a child of this body is left alone, while a real child is deleted and not
  // just detached, as "d" shows below.
  children->RemoveChild(inner);  // "inner" has another father
  EXPECT_FALSE(inner->IsNull());
  const ZORISpecObject_var removed = Child(m_rootSet, "d");
  children->RemoveChild(removed);
  EXPECT_TRUE(removed->IsNull());
  EXPECT_EQ(ChildrenOf(m_body), "b c a e set");
}

TEST_F(Descendants, ARefusedChildStaysWhereItWas) {
  const ZORISpecObject_var element = AddElement(m_cfs);
  const ZORISpecObject_var fresh = MakeAlone("fresh", "MfInput", "MechMod.feat");
  EXPECT_TRUE(Failed(TrevalonBasicServices::AppendChild(element, fresh)));
  EXPECT_EQ(LastError(), "0038");
  EXPECT_FALSE(FatherOf(fresh));

  // This child already has a father. The refusal must come before it is taken from there, or it
  // would end up in neither place.
  const ZORISpecObject_var settled = AddSpecification("settled");
  const ZORIDescendants_var children(element);
  EXPECT_TRUE(Failed(TrevalonBasicServices::AppendChild(element, settled)));
  EXPECT_EQ(LastError(), "0038");
  EXPECT_EQ(FatherOf(settled), m_rootSet);
  EXPECT_EQ(children->GetNumberOfChildren(), 0);
  EXPECT_FALSE(ResultOf(element));  // the element got no result

  // With this flag on, the refusal is thrown as an error and no longer passes quietly. The flag is
  // set through a static call and belongs to no feature, so it has to be switched off again below
  // for the tests that follow.
  TrevalonDynamicFlagsServices::SetCheckAggregationForDebugMode(TRUE);
  try {
    children->Append(settled);
    ADD_FAILURE() << "the refusal must be told";
  } catch (ZORError* error) {
    EXPECT_NE(std::string(error->GetMsgId()).find("0038"), std::string::npos);
    error->Flush();
  }
  TrevalonDynamicFlagsServices::SetCheckAggregationForDebugMode(FALSE);
}

TEST_F(Descendants, TheResultOfAnElementIsThatOfItsLastContribution) {
  const ZORISpecObject_var element = AddElement(m_cfs);
  const ZORIDescendants_var children(element);
  const ZORISpecObject_var first = MakeContribution("first");
  const ZORISpecObject_var last = MakeContribution("last");
  children->Append(first);
  EXPECT_EQ(ResultOf(element), ResultOf(first));
  children->Append(last);
  EXPECT_EQ(ResultOf(element), ResultOf(last));
  // A contribution put in front changes the order but not the last one, so the result of the
  // element stays the same.
  children->Prepend(MakeContribution("before"));
  EXPECT_EQ(ResultOf(element), ResultOf(last));
}

// Features are appended to functional elements that can't hold them. They go into the tool of the combining
// shape, or into the part.
TEST_F(Descendants, WhatBelongsElsewhereGoesThere) {
  const ZORISpecObject_var tool = Child(m_part, "PartBody");
  Write(m_cfs, "_Tool", tool);
  const ZORISpecObject_var specification = AddSpecification("specification");
  const ZORISpecObject_var frtc = Make("frtc", specification, "FunctionalSolidToConnect", Catalog);
  const ZORISpecObject_var oldBody = Add("old body", "FunctionalBody", Catalog);
  const ZORISpecObject_var shape = MakeShape();
  Write(shape, "_Tool", tool);
  // The old body reaches its tool through its list of shapes and the "_Tool" of the shape in it.
  // That is where the input ends up when it is appended to the body.
  Write(oldBody, "_ListOfCFS", shape);

  const ZORISpecObject_var input = MakeAlone("input", "MfInput", "MechMod.feat");
  ZORIDescendants_var(oldBody)->Append(input);
  EXPECT_EQ(FatherOf(input), tool);

  // A constraint on a feature outside the functional body.
  const ZORISpecObject_var constraint = MakeAlone("constraint", "TestConstraint", "FRTCTests.feat");
  Write(constraint, "Element", input);
  // The same constraint is appended three times and changes its holder on the way. The root set
  // passes it on to the part, while a specification and its result pass it on to the tool.
  for (const auto& [father, holder] :
       {std::pair{m_rootSet, m_part}, std::pair{specification, tool}, std::pair{frtc, tool}}) {
    ZORIDescendants_var(father)->Append(constraint);
    EXPECT_EQ(FatherOf(constraint), holder) << "appended to " << father->GetDisplayName().GetText();
  }
}

}  // namespace
