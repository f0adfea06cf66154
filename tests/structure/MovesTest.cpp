// Moves of elements in the tree.
#include "Ancestors.h"
#include "DesignedPart.h"
#include "PlaceInPart.h"
#include "Structure.h"
#include "TrevalonChangePositionBasicServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "ZORIBasicTool.h"
#include "ZORIFunctionalPart.h"

namespace {

using Moves = TrevalonChangePositionBasicServices;

// Moves elements within one father, to another father and between tools, and reads the outcome
// back from the tree. ChildrenOf gives the names of the children in tree order, separated by
// blanks, so one string shows both where an element went and what became of its neighbours. Most
// tests work on sets and specifications below the root functional set. The last one builds real
// geometry, since a result must still update after its move.
TEST_F(Structure, AnElementMovesBesideItsReference) {
  struct Case {
    const char* moved;
    const char* reference;
    ZORMbiPositionForInsertion position;
    const char* children;
  };
  // The moved element is taken out first and then placed. With "a" after "c", "a b c d" becomes "b
  // c d" and then "b c a d". Moving "b" after "a" changes nothing, as it is there already.
  for (const Case& each : {
           Case{"a", "c", ZORMbiPositionForInsertion_After, "b c a d"},
           Case{"a", "c", ZORMbiPositionForInsertion_Before, "b a c d"},
           Case{"d", "a", ZORMbiPositionForInsertion_After, "a d b c"},
           Case{"d", "a", ZORMbiPositionForInsertion_Before, "d a b c"},
           Case{"b", "a", ZORMbiPositionForInsertion_After, "a b c d"},
           Case{"b", "", ZORMbiPositionForInsertion_Default, "a c d b"},
           Case{"b", "", ZORMbiPositionForInsertion_Before, "b a c d"},
           Case{"b", "stranger", ZORMbiPositionForInsertion_Inside, "a c d b"},
       }) {
    // Each case gets a new set, so that it starts from the order "a b c d".
    const ZORISpecObject_var set = AddSet("set");
    for (const char* name : {"a", "b", "c", "d"}) AddSpecification(name, set);
    // The root set is no child of this set, so it serves as a reference that cannot be found among
    // the children. The element then goes to the end.
    const ZORISpecObject_var reference =
        std::string(each.reference) == "stranger" ? m_rootSet : Child(set, each.reference);
    EXPECT_EQ(Moves::ChangePositionInSameFather(set, Child(set, each.moved), reference, each.position), S_OK);
    EXPECT_EQ(ChildrenOf(set), each.children) << each.moved << " beside " << each.reference;
  }
}

TEST_F(Structure, AnElementMovesToAnotherSet) {
  const ZORISpecObject_var from = AddSet("from");
  const ZORISpecObject_var to = AddSet("to");
  const ZORISpecObject_var moved = AddSpecification("moved", from);
  for (const char* name : {"a", "b"}) AddSpecification(name, to);
  // The old father is a parameter, so that a wrong one can be tried before the right one.
  const auto move = [&](const ZORISpecObject_var& old) {
    return Moves::ChangePositionInOtherFather(old, moved, to, Child(to, "a"),
                                              ZORMbiPositionForInsertion_After, nullptr, nullptr,
                                              TrevalonPrepareFuncBody_Default);
  };
  EXPECT_EQ(move(m_rootSet), E_FAIL);  // "moved" lies deeper, in "from"
  EXPECT_EQ(move(from), S_OK);
  EXPECT_EQ(ChildrenOf(from), "");
  EXPECT_EQ(ChildrenOf(to), "a moved b");

  // The element lies in "to" by now, so "from" is the wrong old father. This is answered with
  // S_FALSE, whereas the wrong father above gave E_FAIL.
  EXPECT_EQ(Moves::BasicChangeFather(moved, from, to), S_FALSE);
  EXPECT_EQ(Moves::BasicChangeFather(moved, to, from), S_OK);
  EXPECT_EQ(ChildrenOf(from), "moved");
}

// The elements of a functional body lie in its root functional set.
TEST_F(Structure, AFunctionalBodyHasPlacesForItsElements) {
  const ZORISpecObject_var from = AddSet("from"), moved = AddSpecification("moved", from);
  for (const char* name : {"a", "b"}) AddSpecification(name);
  const ZORISpecObject_var b = Child(m_rootSet, "b");
  // The body is named as the new father, but the reference lies in its root set. The order there
  // is "from a b", so placing before "b" gives "from a moved b".
  EXPECT_EQ(Moves::ChangePositionInOtherFather(from, moved, m_body, b, ZORMbiPositionForInsertion_Before,
                                               nullptr, nullptr, TrevalonPrepareFuncBody_Default),
            S_OK);
  EXPECT_EQ(ChildrenOf(m_rootSet), "from a moved b");
  EXPECT_EQ(Moves::ChangePositionInSameFather(m_body, from, b, ZORMbiPositionForInsertion_After), S_OK);
  EXPECT_EQ(ChildrenOf(m_rootSet), "a moved b from");
  int position = 0;
  EXPECT_EQ(Moves::GetPosition(b, m_body, position), S_OK);
  // Positions count from 1 in the root set, although the body was given as the father: "a",
  // "moved", "b".
  EXPECT_EQ(position, 3);
}

TEST_F(Structure, APositionIsToldUnderAnyAncestor) {
  AddSet("first");
  const ZORISpecObject_var second = AddSet("second");
  AddSpecification("a", second);
  AddSpecification("b", second);
  const ZORISpecObject_var b = Child(second, "b");
  int position = 0;
  EXPECT_EQ(Moves::GetPosition(b, second, position), S_OK);
  EXPECT_EQ(position, 2);
  EXPECT_EQ(Moves::GetPosition(b, m_rootSet, position), S_OK);
  // Under a higher ancestor the position is that of the branch holding the element. The set
  // "second" is the second child of the root set. Counting every element on the way would give 4.
  EXPECT_EQ(position, 2);
  // The set lies above "b", not below it, so it has no position there.
  EXPECT_EQ(Moves::GetPosition(second, b, position), E_FAIL);
}

TEST(Moves, AResultMovesToAnotherToolOrTheCallerHearsThatItStays) {
  DesignedPart part;
  part.AddBlock("Plate", {10, 10, 10}, {0, 0, 0});
  const ZORISpecObject_var body = part.GetBody(), oldTool = FatherOf(body);
  ZORISpecObject_var tool;
  TrevalonBasicServices::CreateTool(nullptr, part.GetPart(), nullptr, -1, ZORMbiToolType_SolidBody, FALSE,
                                    &tool.Receive());
  // A set is no tool for a result. The move must fail and leave the body in its old tool.
  EXPECT_EQ(Moves::ChangeMechanicalFather(body, part.AddSet(), nullptr), E_FAIL);
  EXPECT_EQ(FatherOf(body), oldTool);
  ZORIBasicTool_var left;
  // The last argument receives the tool that the body has left.
  EXPECT_EQ(Moves::ChangeMechanicalFather(body, tool, &left.Receive()), S_OK);
  EXPECT_TRUE(left == oldTool && ToolOfResult(body) == tool);
  EXPECT_EQ(part.Update(), "");
  // The block measures 10 by 10 by 10, so its volume of 1000 must survive the move and the update.
  EXPECT_NEAR(part.GetVolume(), 1000, 1e-6);
}

}  // namespace
