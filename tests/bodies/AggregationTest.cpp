// Where functional features may be put.
#include "Ancestors.h"
#include "DesignedPart.h"
#include "Structure.h"
#include "ZORIMmiAggregationRules.h"

namespace {

// Answers the name of the rule that forbids `father`, or an empty text when the feature may go
// there. The callers rely on that empty text, so the list, which counts from 1, is read even when
// it holds no reason.
std::string Refusal(const ZORISpecObject_var& feature, const ZORISpecObject_var& father) {
  ZORListValZORUnicodeString reasons;
  const HRESULT code = ZORIMmiAggregationRules_var(feature)->IsAggregationValidWithRules(father, &reasons);
  // The code and the list must agree: S_FALSE comes with one reason, S_OK with none.
  EXPECT_EQ(code, reasons.Size() ? S_FALSE : S_OK);
  EXPECT_LE(reasons.Size(), 1);
  return reasons[1].GetText();
}

TEST_F(Structure, EachKindOfFeatureHasItsFathers) {
  const ZORISpecObject_var set = AddSet("set");
  // The map sorts the fathers by name, whatever their order here. So the expected texts below are
  // alphabetical, and each name ends with a comma and a blank, as in "root set, set, ".
  const std::map<std::string, ZORISpecObject_var> fathers = {
      {"set", set},
      {"root set", Add("root set", "RootFunctionalSet", Catalog)},
      {"old body", Add("old body", "FunctionalBody", Catalog)},
      {"main set", Add("main set", "MainFunctionalSet", Catalog)},
      {"main solid", Add("main solid", "MainFunctionalSetSolid", Catalog)},
      {"specification", AddSpecification("specification", set)},
      {"part", m_part}};
  const struct {
    const char* type;
    const char* allowed;
    const char* rule;
  } cases[] = {
      {"FunctionalSpecification", "old body, root set, set, ", "FuncSpecNotUnderFuncSet"},
      {"FunctionalSpecificationQORGeom", "set, ", "FuncSpecNotUnderFuncSet"},
      {"FunctionalSet", "root set, set, ", "FunSetNotUnderFuncSet"},
      {"RootFunctionalSet", "main solid, ", "RootFunSetNotUnderMainFuncSet"},
      {"MainFunctionalSet", "main solid, old body, part, root set, set, specification, ",
       "MainFunSetUnderMainFuncSet"},
  };
  for (const auto& each : cases) {
    const ZORISpecObject_var feature = Make("new", nullptr, each.type, Catalog);
    std::string allowed;
    for (const auto& [name, father] : fathers) {
      const std::string refusal = Refusal(feature, father);
      // A refusal counts only when it names the rule of this type. A father refused for another
      // reason fails here, even if it is rightly missing in `allowed`.
      EXPECT_TRUE(refusal.empty() || refusal == each.rule) << each.type << " under " << name;
      if (refusal.empty()) allowed += name + ", ";
    }
    EXPECT_EQ(allowed, each.allowed) << each.type;
  }
}

TEST(Aggregation, WhatADesignerMakesLiesWhereItMay) {
  DesignedPart part;
  const ZORISpecObject_var plate = part.AddBlock("Plate", {100, 60, 10}, {0, 0, 0});
  const ZORISpecObject_var set = part.AddSet(), inner = part.AddSet(set);
  EXPECT_EQ(Refusal(plate, FatherOf(plate)), "");
  EXPECT_EQ(Refusal(plate, inner), "");
  EXPECT_EQ(Refusal(inner, set), "");
  const ZORIMmiAggregationRules_var rules(plate);
  EXPECT_EQ(rules->CanMoveAndAggregate(inner, 0), S_OK);
  // A block is no father for another block. This refusal is S_FALSE, an answer and not an error.
  EXPECT_EQ(rules->CanMoveAndAggregate(part.AddBlock("Rib", {10, 10, 20}, {0, 0, 0}), 0), S_FALSE);
}

// `inner` lies in `outer`, so moving `outer` into `inner` would close a circle. The other
// direction stays allowed, even though `outer` is the father of `inner` already.
TEST_F(Structure, NoSetGoesIntoItself) {
  const ZORISpecObject_var outer = AddSet("outer"), inner = AddSet("inner", outer);
  const ZORIMmiAggregationRules_var rules(outer);
  EXPECT_EQ(rules->CanMoveAndAggregate(outer, 0), S_FALSE);
  EXPECT_EQ(rules->CanMoveAndAggregate(inner, 0), S_FALSE);
  EXPECT_EQ(Refusal(outer, inner), "UnexpectedAggregation");
  EXPECT_EQ(ZORIMmiAggregationRules_var(inner)->CanMoveAndAggregate(outer, 0), S_OK);
}

}  // namespace
