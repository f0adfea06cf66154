// Functional elements: to which body they belong, and of which kind they are.
#include "Structure.h"
#include "TrevalonFunctionalBodyServices.h"
#include "TrevalonServices.h"
#include "ZORFmFuncBodyStatus.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Bodies = TrevalonFunctionalBodyServices;
using InternalBodies = TrevalonFunctionalBodyInternalServices;

// Each type has one result type of its own but may count as several when asked. A solid set, for
// example, answers yes to 1, 3 and 4 and no to 5, which only the surface set has. A plain
// functional set counts as none, and the questions still return S_OK.
TEST_F(Structure, MainFunctionalSetsCountByTheirResult) {
  struct Case {
    const char* type;
    ZORFmResultType own;
    std::vector<int> counts;  // the values of ZORFmResultType that the type counts as
  };
  for (const Case& each : {Case{"MainFunctionalSetSolid", ZORFmResultType_Solid, {1, 3, 4}},
                           Case{"MainFunctionalSetQORGeom", ZORFmResultType_Surfacic, {1, 3, 5}},
                           Case{"MainFunctionalSet", ZORFmResultType_WithoutResult, {1, 2}},
                           Case{"FunctionalBody", ZORFmResultType_FunctionalBody, {8}},
                           Case{"FunctionalSet", ZORFmResultType_None, {}}}) {
    const ZORISpecObject_var feature = FeatureTest::Make(each.type, Catalog);
    // Starts with a value that no case expects, so a call that leaves it untouched is noticed.
    ZORFmResultType own = ZORFmResultType_Any;
    EXPECT_EQ(InternalBodies::GetMainFuncSetResultType(feature, own), S_OK);
    EXPECT_EQ(own, each.own) << each.type;
    // Asks for values outside `counts`, too, so a type that counts as too much fails just like one
    // that counts as too little.
    for (int asked = 0; asked <= 14; ++asked) {
      ZORBoolean is = FALSE;
      EXPECT_EQ(InternalBodies::IsAMainFuncSet(feature, is, static_cast<ZORFmResultType>(asked)), S_OK);
      EXPECT_EQ(is != FALSE, std::ranges::count(each.counts, asked) != 0) << each.type << " as " << asked;
    }
  }
}

// The body is found from any depth: from a specification in a set, from the sets above it, from
// the combining shape, and from the body itself, which answers itself.
TEST_F(Structure, EveryElementKnowsItsBody) {
  const ZORISpecObject_var set = AddSet("set");
  const ZORISpecObject_var specification = AddSpecification("specification", set);
  for (const ZORISpecObject_var& element : {m_body, m_rootSet, set, specification, m_cfs}) {
    ZORIFunctionalBody_var body;
    EXPECT_EQ(Bodies::GetFunctionalBody(element, &body.Receive()), S_OK)
        << element->GetDisplayName().GetText();
    EXPECT_EQ(body, m_body);
  }
  ZORISpecObject_var mainSet;
  EXPECT_EQ(Bodies::GetMainFunctionalSet(specification, &mainSet.Receive(), ZORFmResultType_Solid), S_OK);
  EXPECT_EQ(mainSet, m_body);
  // The same specification has no main set with a surface as result, as its body is a solid.
  // `mainSet` still holds the body from the call before, so the check after this one shows that a
  // failure leaves no old answer in it.
  EXPECT_EQ(Bodies::GetMainFunctionalSet(specification, &mainSet.Receive(), ZORFmResultType_Surfacic),
            E_FAIL);
  EXPECT_FALSE(mainSet);

  ZORISpecObject_var aggregator;
  EXPECT_EQ(Bodies::RetrieveFuncBodyAggregator(ZORIFunctionalBody_var(m_body), &aggregator.Receive()), S_OK);
  EXPECT_EQ(aggregator, m_rootSet);

  ZORIFunctionalBody_var none;
  // Two failures are told apart: an element that lies in no functional body gives E_FAIL, a null
  // element E_INVALIDARG.
  EXPECT_EQ(Bodies::GetFunctionalBody(Add("plain"), &none.Receive()), E_FAIL);
  EXPECT_FALSE(none);
  EXPECT_EQ(Bodies::GetFunctionalBody(nullptr, &none.Receive()), E_INVALIDARG);
}

// The bodies themselves are optional results. Whoever leaves them out gets only the comparison,
// which may then succeed for elements that have no body.
TEST_F(Structure, BodiesAreComparedOnlyWhenNeeded) {
  const ZORISpecObject_var a = AddSpecification("a"), b = AddSpecification("b"), plain = Add("plain");
  const ZORISpecObject_var other = Add("other", "MainFunctionalSet", Catalog);
  ZORBoolean same = FALSE;
  ZORIFunctionalBody_var ofA, ofB;
  EXPECT_EQ(Bodies::IsSameFunctionalBody(a, b, same, &ofA.Receive(), &ofB.Receive()), S_OK);
  EXPECT_TRUE(same && ofA == m_body && ofB == m_body);
  EXPECT_EQ(Bodies::IsSameFunctionalBody(a, other, same), S_OK);
  EXPECT_FALSE(same);
  // An element is in the same body as itself, so this succeeds though `plain` has no body at all.
  // With `&ofA`, as in the last call, the body must really be found, and the same question fails.
  EXPECT_EQ(Bodies::IsSameFunctionalBody(plain, plain, same), S_OK);
  EXPECT_TRUE(same);
  EXPECT_EQ(Bodies::IsSameFunctionalBody(plain, plain, same, &ofA.Receive()), E_FAIL);
}

TEST_F(Structure, ABodyIsEmptyOrAboutToBe) {
  const ZORIFunctionalBody_var body(m_body);
  ZORBoolean answer = FALSE;
  EXPECT_EQ(Bodies::IsEmptyFunctionalBody(body, ZORFmFuncBodyStatus_OnlyEmpty_FuncBody, answer), S_OK);
  EXPECT_TRUE(answer);

  // The specification lies in a set within the body. It must count all the same, so the search for
  // content has to go deeper than the direct children.
  const ZORIFunctionalSpecification_var first(AddSpecification("first", AddSet("set")));
  EXPECT_EQ(Bodies::IsEmptyFunctionalBody(body, ZORFmFuncBodyStatus_OnlyEmpty_FuncBody, answer), S_OK);
  EXPECT_FALSE(answer);
  // The body may be left null, as here, or be given, as in the call below. The answer is yes as
  // long as no other specification is in the body: with `first` alone it is TRUE, after `second`
  // is added FALSE.
  EXPECT_EQ(Bodies::IsLastFuncSpecInFuncBody(first, nullptr, 0, answer), S_OK);
  EXPECT_TRUE(answer);
  AddSpecification("second");
  EXPECT_EQ(Bodies::IsLastFuncSpecInFuncBody(first, body, 0, answer), S_OK);
  EXPECT_FALSE(answer);
}

TEST_F(Structure, ElementsAreSortedByKind) {
  const ZORISpecObject_var set = AddSet("set"), specification = AddSpecification("specification", set);
  struct Case {
    // Only a reference: the cases must name variables or members that outlive the loop, not
    // temporary objects.
    const ZORISpecObject_var& element;
    std::vector<int> kinds;  // the values of ZORFmFuncElemType that fit the element
  };
  for (const Case& each : {Case{specification, {1, 4, 9, 10, 12, 13}}, Case{set, {5, 9, 10, 12, 13}},
                           Case{m_rootSet, {5, 10, 12, 13}}, Case{m_body, {5, 6, 7, 8, 10, 12, 13}},
                           Case{m_cfs, {11, 12, 13}}}) {
    // Tries each value from 0 to 13. Value 0 fits none of the five elements, 12 and 13 fit all of
    // them. The root set differs from an ordinary set only in 9, and the body counts as a set,
    // too, as it shares 5 with them.
    for (int kind = 0; kind <= 13; ++kind) {
      ZORBoolean valid = FALSE;
      EXPECT_EQ(TrevalonServices::IsAValidFuncElem(each.element, static_cast<ZORFmFuncElemType>(kind), valid),
                S_OK);
      EXPECT_EQ(valid != FALSE, std::ranges::count(each.kinds, kind) != 0)
          << each.element->GetDisplayName().GetText() << " as " << kind;
    }
  }
  // Starts as TRUE, so that the FALSE below must come from the call. An element without the named
  // interface is not valid, but this is an answer and not an error: the call returns S_OK.
  ZORBoolean valid = TRUE;
  EXPECT_EQ(TrevalonServices::IsAValidFuncElem(set, ZORFmFuncElemType_All, valid, nullptr, "NoInterface"),
            S_OK);
  EXPECT_FALSE(valid);
}

}  // namespace
