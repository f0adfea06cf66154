// Fathers, children and components.
#include "Tree.h"
#include "ZORError.h"
#include "ZORIFunctionalSet.h"
#include "ZORIPrtPart.h"
#include "ZORLastError.h"
#include "ZORMbiErrorServices.h"

namespace {

TEST_F(Tree, AChildIsPutBesideItsReference) {
  struct Case {
    const char* child;
    const char* reference;
    ZORMbiPositionForInsertion position;
    const char* children;
  };
  for (const Case& each : {
           Case{"a", "c", ZORMbiPositionForInsertion_After, "b c a d"},
           Case{"a", "c", ZORMbiPositionForInsertion_Before, "b a c d"},
           Case{"d", "b", ZORMbiPositionForInsertion_After, "a b d c"},
           Case{"d", "b", ZORMbiPositionForInsertion_Before, "a d b c"},
           Case{"new", "b", ZORMbiPositionForInsertion_Default, "a b new c d"},
           Case{"new", "a", ZORMbiPositionForInsertion_Before, "new a b c d"},
           Case{"new", "", ZORMbiPositionForInsertion_Before, "a b c d new"},
           Case{"new", "a", ZORMbiPositionForInsertion_Inside, "a b c d"},  // "Inside" is no place beside "a"
           Case{"b", "a", ZORMbiPositionForInsertion_After, "a b c d"},     // it is there already
           Case{"b", "b", ZORMbiPositionForInsertion_After, "a b c d"},
       }) {
    SCOPED_TRACE(testing::Message() << each.child << " beside " << each.reference);
    const ZORISpecObject_var father = Add("father");
    AddAll(father, "a b c d");
    ZORISpecObject_var child = Child(father, each.child);
    if (!child) child = Make(each.child, nullptr);
    const HRESULT result =
        TrevalonBasicServices::AddChild(father, child, Child(father, each.reference), each.position);
    EXPECT_EQ(ChildrenOf(father), each.children);
    EXPECT_EQ(result, std::string_view(each.children) == "a b c d" ? E_FAIL : S_OK);
  }
}

TEST_F(Tree, AFatherThatRefusesAChildTellsTheDesigner) {
  const ZORISpecObject_var set = Add("set");
  const ZORISpecObject_var inside = Make("inside", set);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  EXPECT_TRUE(Failed(TrevalonBasicServices::AppendChild(inside, set)));
  EXPECT_EQ(FatherOf(set), m_part);
  const auto error = ZORLastError::Latest();
  ASSERT_TRUE(error);
  EXPECT_NE(error->GetNLSMessage().GetText().find("set"), std::string::npos)
      << error->GetNLSMessage().GetText();
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
}

TEST_F(Tree, AncestorsAreFoundFromTheFatherUp) {
  const ZORISpecObject_var outer = Add("outer");
  const ZORISpecObject_var inner = Make("inner", outer);
  const ZORISpecObject_var leaf = Make("leaf", inner);

  ZORListValZORBaseUnknown_var ancestors;
  EXPECT_EQ(TrevalonBasicServices::GetAggregators(leaf, ancestors, nullptr), S_OK);
  EXPECT_EQ(Names(ancestors), "inner outer Part");

  ZORISpecObject_var nearest;
  EXPECT_EQ(TrevalonBasicServices::GetAggregator(leaf, ZORISpecObject::ClassId(),
                                                 reinterpret_cast<void**>(&nearest.Receive())),
            S_OK);
  EXPECT_EQ(nearest, inner);

  ZORBoolean is = FALSE;
  EXPECT_EQ(TrevalonBasicServices::IsAggregatedBy(leaf, outer, is), S_OK);
  EXPECT_TRUE(is);
  EXPECT_EQ(TrevalonBasicServices::IsAggregatedBy(leaf, leaf, is), S_OK);
  EXPECT_FALSE(is);
  EXPECT_EQ(TrevalonBasicServices::IsAggregatedBy(leaf, ZORIPrtPart::ClassId(), is), S_OK);
  EXPECT_TRUE(is);

  ZORListValZORISpecObject_var features;
  EXPECT_EQ(TrevalonBasicServices::AreAggregatedBy(&features, outer, is), S_FALSE);
  features.Append(inner);
  features.Append(leaf);
  EXPECT_EQ(TrevalonBasicServices::AreAggregatedBy(&features, outer, is), S_OK);
  EXPECT_TRUE(is);
  features.Append(nullptr);
  EXPECT_EQ(TrevalonBasicServices::AreAggregatedBy(&features, outer, is), E_FAIL);
  EXPECT_FALSE(is);

  ZORBaseUnknown_var father;
  int position = 0;
  EXPECT_EQ(TrevalonBasicServices::GetPositionInFather(leaf, &father.Receive(), position), S_OK);
  EXPECT_EQ(father, inner);
  EXPECT_EQ(position, 1);
  EXPECT_EQ(TrevalonBasicServices::Disaggregate(leaf), S_OK);
  EXPECT_EQ(TrevalonBasicServices::Disaggregate(leaf), S_FALSE);
  EXPECT_EQ(ChildrenOf(inner), "");
}

TEST_F(Tree, ComponentsComeInAFixedOrderWithTheChildrenLast) {
  const ZORISpecObject_var owner = Add("owner");
  AddAll(owner, "child");
  for (const char* attribute : {"Zeta", "Alpha"}) {
    const ZORISpecAttrKey_var key = FeatureTest::Add(owner, attribute, tk_component);
    ZORISpecAttrAccess_var(owner)->SetSpecObject(key, Make(attribute, nullptr));
  }
  Make("deep", Child(owner, "child"));

  ZORListValZORBaseUnknown_var direct;
  EXPECT_EQ(TrevalonBasicServices::GetComponents(owner, ZORISpecObject::ClassId(), direct, TRUE), S_OK);
  EXPECT_EQ(Names(direct), "Alpha Zeta child");
  ZORListValZORBaseUnknown_var all;
  EXPECT_EQ(TrevalonBasicServices::GetAllComponents(owner, ZORISpecObject::ClassId(), all, FALSE, TRUE),
            S_OK);
  EXPECT_EQ(Names(all), "Alpha Zeta child deep");
  ZORListValZORBaseUnknown_var none;
  EXPECT_EQ(TrevalonBasicServices::GetComponents(owner, ZORIFunctionalSet::ClassId(), none, FALSE), S_FALSE);
}

}  // namespace
