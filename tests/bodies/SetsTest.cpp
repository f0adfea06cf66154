// Functional sets: new ones, their place, and what becomes of their content.
#include "Structure.h"
#include "TrevalonFunctionalSetServices.h"
#include "ZORFmFuncSetType.h"
#include "ZORIFunctionalSet.h"

namespace {

using Sets = TrevalonFunctionalSetServices;

// Shortens the service call to what the tests vary. The HRESULT is passed on unchecked, since some
// callers expect a failure.
HRESULT Create(const ZORISpecObject_var& father, const ZORISpecObject_var& reference,
               ZORIFunctionalSet_var& set, ZORBoolean makeCurrent = FALSE) {
  return Sets::CreateFunctionalSet(father, reference, nullptr, nullptr, nullptr, &set.Receive(), makeCurrent);
}

TEST_F(Structure, ANewSetGoesRightAfterItsReference) {
  struct Case {
    bool withFather;
    const char* reference;  // name of a child; "set" is the set itself
    const char* children;
  };
  // With a father, the reference is one of its children. Without one, the reference alone gives
  // the place: "b" leads to "a b new c", while the set itself as reference puts the new one at its
  // end.
  for (const Case& each :
       {Case{true, "a", "a new b c"}, Case{true, "c", "a b c new"}, Case{true, "", "a b c new"},
        Case{false, "b", "a b new c"}, Case{false, "set", "a b c new"}}) {
    // Each case gets a set of its own, so the sets made by earlier cases can't show up among the
    // children.
    const ZORISpecObject_var set = AddSet("set");
    for (const char* name : {"a", "b", "c"}) AddSpecification(name, set);
    const std::string reference = each.reference;
    ZORIFunctionalSet_var made;
    ASSERT_EQ(Create(each.withFather ? set : nullptr, reference == "set" ? set : Child(set, reference), made),
              S_OK);
    // The new set is named only now, so that it can be told from its neighbours in the list of
    // children.
    TrevalonAliasBasicServices::SetAlias(made, "new");
    EXPECT_EQ(ChildrenOf(set), each.children) << "after '" << each.reference << "'";
  }
}

TEST_F(Structure, WhereNoSetCanBeNothingIsMade) {
  const ZORISpecObject_var set = AddSet("set");
  const ZORISpecObject_var inner = AddSet("inner", set);
  const ZORISpecObject_var deep = AddSpecification("deep", inner);
  const ZORISpecObject_var oldBody = Add("old body", "FunctionalBody", Catalog);
  // Counted after the test's own features are made, so that any difference at the end comes from
  // the refused calls.
  const int before = CountFeatures();
  ZORIFunctionalSet_var made;

  EXPECT_TRUE(Failed(Create(oldBody, nullptr, made)));
  // Only the refusal of the older body is checked by its error number; the two wrong pairs of
  // father and reference below answer a plain E_FAIL.
  EXPECT_EQ(LastError(), "0017");
  EXPECT_EQ(Create(set, deep, made), E_FAIL);   // "deep" isn't a child of this set
  EXPECT_EQ(Create(inner, set, made), E_FAIL);  // the set doesn't lie in "inner"
  EXPECT_FALSE(made);
  EXPECT_EQ(CountFeatures(), before);
}

TEST_F(Structure, ADissolvedSetLeavesItsContentInItsPlace) {
  const ZORISpecObject_var outer = AddSet("outer");
  AddSpecification("a", outer);
  const ZORISpecObject_var set = AddSet("set", outer);
  AddSpecification("z", outer);
  for (const char* name : {"b", "c", "d"}) AddSpecification(name, set);
  // The set to be dissolved is made the current feature, to see where the current feature goes.
  TrevalonBasicServices::SetCurrentFeature(set, nullptr);

  Sets::RemoveFuncSet(set);
  // Before, "outer" held "a", "set" and "z". The three children of the set take its place between
  // the two and keep their order.
  EXPECT_EQ(ChildrenOf(outer), "a b c d z");
  ZORISpecObject_var current;
  TrevalonBasicServices::GetCurrentFeature(m_part, &current.Receive());
  // The father of the dissolved set takes over as current feature, so none is left pointing to a
  // removed one.
  EXPECT_EQ(current, outer);

  // "a" is a specification and not a set, so it is refused and the children stay as they were.
  EXPECT_EQ(Sets::RemoveFuncSet(Child(outer, "a")), E_FAIL);
  EXPECT_EQ(ChildrenOf(outer), "a b c d z");
}

TEST_F(Structure, TheSetsAboveAnElementAreToldNearestFirst) {
  const ZORISpecObject_var outer = AddSet("outer");
  const ZORISpecObject_var inner = AddSet("inner", outer);
  const ZORISpecObject_var leaf = AddSpecification("leaf", inner);
  TrevalonAliasBasicServices::SetAlias(m_rootSet, "root");

  // Each type widens the list of the one before. The main body comes last, even after the root
  // set.
  for (const auto& [type, names] : {std::pair{ZORFmFuncSetType_SetsOnly, "inner outer"},
                                    std::pair{ZORFmFuncSetType_WithMain, "inner outer body"},
                                    std::pair{ZORFmFuncSetType_WithMainAndRoot, "inner outer root body"}}) {
    ZORListValZORBaseUnknown_var sets, bodies;
    EXPECT_EQ(Sets::GetFatherFunctionalSets(leaf, sets, type, &bodies), S_OK);
    EXPECT_EQ(Names(sets), names);
    // The two lists run in parallel: there is one body for each set.
    EXPECT_EQ(bodies.Size(), sets.Size());
  }
  ZORIFunctionalSet_var set;
  // With FALSE the search starts at the element itself, so a set answers itself. With TRUE it
  // starts above, and "inner" answers "outer".
  EXPECT_EQ(Sets::GetFatherFunctionalSet(inner, &set.Receive(), FALSE), S_OK);
  EXPECT_EQ(set, inner);
  EXPECT_EQ(Sets::GetFatherFunctionalSet(inner, &set.Receive(), TRUE), S_OK);
  EXPECT_EQ(set, outer);
  EXPECT_EQ(Sets::RetrieveFuncSetAggregator(m_body, &set.Receive()), S_OK);
  EXPECT_EQ(set, m_rootSet);
  ZORBaseUnknown_var shown;
  // For display, the set above "outer" is the main body, not the root set that lies between them
  // in the list above.
  EXPECT_EQ(Sets::GetFatherFuncSetForVisuRep(outer, &shown.Receive(), TRUE), S_OK);
  EXPECT_EQ(shown, m_body);
}

}  // namespace
