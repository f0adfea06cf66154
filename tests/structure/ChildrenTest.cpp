// How children in the functional tree are listed, added and removed.
#include "DesignedPart.h"
#include "OwnedList.h"
#include "Structure.h"
#include "TrevalonServices.h"
#include "ZORIPrtPart.h"

namespace {

using ElementList = ZORListValZORBaseUnknown_var;

// Starts without a list and lets the call make one, which the returned OwnedList then owns. It may
// still be without a list although the call succeeded, so callers need to know that something will
// be found before they dereference it.
OwnedList<ElementList> ListAll(const ZORISpecObject_var& father, ZORFmFuncElemType type) {
  OwnedList<ElementList> listed;
  EXPECT_EQ(TrevalonServices::ListAllFunctionalChildren(father, listed.Receive(), "ZORBaseUnknown", type),
            S_OK);
  return listed;
}

class Children : public Structure {
 protected:
  // Builds a tree three levels deep: the root set holds a, outer and d, outer holds b and inner,
  // and inner holds c. The order of these calls is the order that the tests expect.
  Children() {
    AddSpecification("a");
    const ZORISpecObject_var outer = AddSet("outer");
    AddSpecification("b", outer);
    AddSpecification("c", AddSet("inner", outer));
    AddSpecification("d");
  }
};

TEST_F(Children, AreListedInTheOrderOfTheTree) {
  EXPECT_EQ(Names(*ListAll(m_rootSet, ZORFmFuncElemType_Specification)), "a b c d");
  // A set comes right before its own content, so "inner" is followed by "c" and only then by "d".
  EXPECT_EQ(Names(*ListAll(m_rootSet, ZORFmFuncElemType_SpecOrSet)), "a outer b inner c d");
  // Nothing of this kind lies below the root set, so no list is made at all. The answer is a null
  // pointer, not an empty list.
  EXPECT_FALSE(ListAll(m_rootSet, ZORFmFuncElemType_Body).Get());

  // The cast gives both entries the same type. With a bare nullptr the type of the braced list
  // couldn't be deduced.
  for (const char* interfaceName : {static_cast<const char*>(nullptr), "ZORBaseUnknown"}) {
    SCOPED_TRACE(interfaceName);
    OwnedList<ElementList> direct;
    EXPECT_EQ(TrevalonServices::ListDirectFunctionalChildren(m_rootSet, direct.Receive(), interfaceName,
                                                             ZORFmFuncElemType_Specification),
              S_OK);
    // "b" and "c" are missing because they lie deeper, in "outer" and "inner".
    EXPECT_EQ(Names(direct), "a d");
  }
}

TEST_F(Children, ACallersListIsOnlyAddedTo) {
  ElementList mine;
  mine.Append(m_cfs);
  ElementList* list = &mine;
  EXPECT_EQ(TrevalonServices::ListAllFunctionalChildren(m_rootSet, list, nullptr, ZORFmFuncElemType_Body),
            S_OK);
  EXPECT_EQ(TrevalonServices::ListAllFunctionalChildren(m_rootSet, list, nullptr, ZORFmFuncElemType_Set),
            S_OK);
  EXPECT_EQ(list, &mine);
  // The entry from before, no body, and the two sets outer and inner: 1 + 0 + 2. The pointer must
  // also be the same, since the list belongs to the caller and may not be exchanged for a new one.
  EXPECT_EQ(mine.Size(), 3);
}

TEST_F(Children, ExistOrDont) {
  ZORBoolean exists = FALSE;
  EXPECT_EQ(
      TrevalonServices::ExistsAtLeastOneElement(m_part, exists, nullptr, ZORFmFuncElemType_Specification),
      S_OK);
  EXPECT_TRUE(exists);
  // `exists` is still TRUE from the first question, so this also shows that a no is written and
  // not just left out.
  EXPECT_EQ(TrevalonServices::ExistsAtLeastOneElement(m_rootSet, exists, nullptr, ZORFmFuncElemType_Body),
            S_OK);
  EXPECT_FALSE(exists);
}

TEST_F(Children, AListIsSplitByKindAndKeepsWhatCantBeJudged) {
  ElementList all = *ListAll(m_rootSet, ZORFmFuncElemType_SpecOrSet), specifications, others;
  EXPECT_EQ(TrevalonServices::SplitSpecsList(all, specifications, others, ZORFmFuncElemType_Specification,
                                             "ZORBaseUnknown"),
            S_OK);
  // The entries are moved, not copied: whatever was sorted into one of the two lists has left the
  // first.
  EXPECT_EQ(all.Size(), 0);
  EXPECT_EQ(Names(specifications), "a b c d");
  EXPECT_EQ(Names(others), "outer inner");

  ElementList odd, none;
  // A null entry has no kind, so it can go into neither list. It stays where it is, and the
  // failure tells the caller to look there.
  odd.Append(nullptr);
  EXPECT_EQ(TrevalonServices::SplitSpecsList(odd, none, none, ZORFmFuncElemType_All, nullptr), E_FAIL);
  EXPECT_EQ(odd.Size(), 1);
  EXPECT_EQ(TrevalonServices::SplitSpecsList(none, odd, odd, ZORFmFuncElemType_All, nullptr), E_INVALIDARG);
}

TEST_F(Children, ANewOneGoesWhereItWasAimed) {
  const ZORISpecObject_var set = Child(m_rootSet, "outer");
  // Makes a fresh specification without a father at each call, so where it ends up depends on the
  // target alone.
  const auto add = [&](const ZORISpecObject_var& target, const char* name) {
    return TrevalonServices::AddFunctionalChild(
        target, Make(name, nullptr, "FunctionalSpecification", Catalog), nullptr, TRUE);
  };
  EXPECT_EQ(add(set, "new"), S_OK);
  EXPECT_EQ(ChildrenOf(set), "b inner new");
  // The body is not a set, so the new one is handed on to the root set and goes behind its last
  // child.
  EXPECT_EQ(add(m_body, "last"), S_OK);
  EXPECT_EQ(ChildrenOf(m_rootSet), "a outer d last");
  EXPECT_EQ(TrevalonServices::RemoveFunctionalChild(set, Child(set, "new")), S_OK);
  EXPECT_EQ(ChildrenOf(set), "b inner");
}

TEST_F(Structure, AChildCanBePutAgainWhereItsFatherHandedItOn) {
  const ZORISpecObject_var body = Add("old body", "FunctionalBody", Catalog);
  const ZORISpecObject_var cfs = MakeShape();
  ZORISpecObject_var tool;
  ZORIPrtPart_var(m_part)->GetPartBody(tool.Receive());
  // The two links make the old body hand its children on: from the body to its combining shape,
  // and from there to the part body in "_Tool".
  Write(body, "_ListOfCFS", cfs);
  Write(cfs, "_Tool", tool);
  // Both are made under `body`, yet the next check finds them under `tool`.
  for (const char* name : {"a", "b"}) Make(name, body);
  EXPECT_EQ(ChildrenOf(tool), "a b");
  // "a" is already a child of `tool`. Adding it again through `body` moves it to the end without a
  // second entry: "a b" becomes "b a", and PrependChild turns that back.
  EXPECT_EQ(TrevalonBasicServices::AppendChild(body, Child(tool, "a")), S_OK);
  EXPECT_EQ(ChildrenOf(tool), "b a");
  EXPECT_EQ(TrevalonBasicServices::PrependChild(body, Child(tool, "a")), S_OK);
  EXPECT_EQ(ChildrenOf(tool), "a b");
}

TEST_F(Children, ARefusedOneIsToldAndStaysWhereItWas) {
  const ZORISpecObject_var outer = Child(m_rootSet, "outer"), inner = Child(outer, "inner");
  const ZORISpecObject_var newRootSet = FeatureTest::Make("RootFunctionalSet", Catalog);
  DesignedPart otherPart;
  const ZORISpecObject_var stranger = otherPart.AddBlock("stranger", {1, 1, 1}, {0, 0, 0});
  struct Case {
    const char* what;
    ZORISpecObject_var child, target;
    // Most cases expect this error, so only the one with the child from another part names its
    // own.
    const char* error = "0038";
  };
  for (const Case& each :
       {Case{"a new root set", newRootSet, outer}, Case{"a set into itself", outer, outer},
        Case{"a set into one that lies in it", outer, inner}, Case{"nothing that a set holds", m_cfs, outer},
        Case{"of another part", stranger, outer, "0033"}, Case{"refused, with a father", m_rootSet, inner}}) {
    SCOPED_TRACE(each.what);
    // Has to be read before the call, as it is the state that a refusal must preserve.
    const ZORISpecObject_var father = FatherOf(each.child);
    EXPECT_EQ(TrevalonServices::AddFunctionalChild(each.target, each.child, nullptr, TRUE), E_FAIL);
    EXPECT_EQ(LastError(), each.error);
    EXPECT_EQ(FatherOf(each.child), father);
    // All three levels are compared, so a child that was detached, moved or entered twice would
    // show up even if its father looked right.
    EXPECT_EQ(ChildrenOf(m_rootSet) + "; " + ChildrenOf(outer) + "; " + ChildrenOf(inner),
              "a outer d; b inner; c");
    // The last error outlives the call. Without this, the next turn could find the error of this
    // one and pass by mistake.
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  }
}

}  // namespace
