// Walks down the functional tree.
#include <memory>

#include "Structure.h"
#include "TrevalonServices.h"

namespace {

using ElementList = ZORListValZORBaseUnknown_var;

std::unique_ptr<ElementList> ListAll(const ZORISpecObject_var& father, ZORFmFuncElemType type) {
  ElementList* listed = nullptr;
  EXPECT_EQ(TrevalonServices::ListAllFunctionalChildren(father, listed, nullptr, type), S_OK);
  return std::unique_ptr<ElementList>(listed);
}

class Children : public Structure {
 protected:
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
  EXPECT_EQ(Names(*ListAll(m_rootSet, ZORFmFuncElemType_SpecOrSet)), "a outer b inner c d");
  EXPECT_FALSE(ListAll(m_rootSet, ZORFmFuncElemType_Body));

  ElementList* listed = nullptr;
  EXPECT_EQ(TrevalonServices::ListDirectFunctionalChildren(m_rootSet, listed, nullptr,
                                                           ZORFmFuncElemType_Specification),
            S_OK);
  const std::unique_ptr<ElementList> direct(listed);
  EXPECT_EQ(Names(*direct), "a d");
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
  EXPECT_EQ(mine.Size(), 3);
}

TEST_F(Children, ExistOrDont) {
  ZORBoolean exists = FALSE;
  EXPECT_EQ(
      TrevalonServices::ExistsAtLeastOneElement(m_part, exists, nullptr, ZORFmFuncElemType_Specification),
      S_OK);
  EXPECT_TRUE(exists);
  EXPECT_EQ(TrevalonServices::ExistsAtLeastOneElement(m_rootSet, exists, nullptr, ZORFmFuncElemType_Body),
            S_OK);
  EXPECT_FALSE(exists);
}

TEST_F(Children, AListIsSplitByKindAndKeepsWhatCantBeJudged) {
  ElementList all = *ListAll(m_rootSet, ZORFmFuncElemType_SpecOrSet), specifications, others;
  EXPECT_EQ(
      TrevalonServices::SplitSpecsList(all, specifications, others, ZORFmFuncElemType_Specification, nullptr),
      S_OK);
  EXPECT_EQ(all.Size(), 0);
  EXPECT_EQ(Names(specifications), "a b c d");
  EXPECT_EQ(Names(others), "outer inner");

  ElementList odd, none;
  odd.Append(nullptr);
  EXPECT_EQ(TrevalonServices::SplitSpecsList(odd, none, none, ZORFmFuncElemType_All, nullptr), E_FAIL);
  EXPECT_EQ(odd.Size(), 1);
  EXPECT_EQ(TrevalonServices::SplitSpecsList(none, odd, odd, ZORFmFuncElemType_All, nullptr), E_INVALIDARG);
}

TEST_F(Children, ANewOneGoesWhereItWasAimed) {
  const ZORISpecObject_var set = Child(m_rootSet, "outer");
  const auto add = [&](const ZORISpecObject_var& target, const char* name) {
    return TrevalonServices::AddFunctionalChild(
        target, Make(name, nullptr, "FunctionalSpecification", Catalog), nullptr, TRUE);
  };
  EXPECT_EQ(add(set, "new"), S_OK);
  EXPECT_EQ(ChildrenOf(set), "b inner new");
  EXPECT_EQ(add(m_body, "last"), S_OK);
  EXPECT_EQ(ChildrenOf(m_rootSet), "a outer d last");
  EXPECT_EQ(TrevalonServices::RemoveFunctionalChild(set, Child(set, "new")), S_OK);
  EXPECT_EQ(ChildrenOf(set), "b inner");
}

TEST_F(Children, ARefusedOneIsToldAndStaysOutside) {
  const ZORISpecObject_var set = Child(m_rootSet, "outer");
  const ZORISpecObject_var rootSet = Features::Make("RootFunctionalSet", Catalog);
  EXPECT_EQ(TrevalonServices::AddFunctionalChild(set, rootSet, nullptr, TRUE), E_FAIL);
  EXPECT_EQ(LastError(), "0038");
  EXPECT_FALSE(FatherOf(rootSet));
  EXPECT_EQ(ChildrenOf(set), "b inner");
}

}  // namespace
