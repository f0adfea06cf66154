/*
 * Each kind of functional element has a test that says whether an object is such an element with a
 * given result type. Accepted puts one test to a start-up feature for a whole range of result
 * types and collects the numbers that get a yes. The tests share one signature, TypeTest, so a
 * single table can pair them with feature types and the exact list expected.
 */
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORISpecObject.h"
#include "ZOROsmSUHandler.h"

namespace {

using TypeTest = HRESULT (*)(ZORBaseUnknown*, ZORBoolean&, const ZORFmResultType&);

// The result types for which the test says yes, as numbers of ZORFmResultType.
std::vector<int> Accepted(TypeTest test, const char* lateType) {
  ZORISpecObject_var startup;
  ZOROsmSUHandler(lateType, "", "TrevalonFeatures.feat").RetrieveSU(startup);
  std::vector<int> accepted;
  // Going through all numbers from 0 to 20 also catches a type that is accepted by mistake. A
  // start-up that was not retrieved gives an empty list.
  for (int type = 0; startup && type <= 20; ++type) {
    // It is set to TRUE for each type, so a refusal counts only when the test writes it.
    ZORBoolean answer = TRUE;
    test(startup, answer, static_cast<ZORFmResultType>(type));
    if (answer) accepted.push_back(type);
  }
  return accepted;
}

}  // namespace

TEST(TypeTests, AcceptTheResultTypesOfTheirElements) {
  const TypeTest specification = TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification;
  const TypeTest mainSet = TrevalonFunctionalBodyInternalServices::IsAMainFuncSet;
  const TypeTest set = TrevalonFunctionalSetInternalServices::IsAFunctionalSet;
  const TypeTest result = TrevalonFunctionalResultInternalServices::IsAFunctionalResult;
  const TypeTest element = TrevalonCFEInternalServices::IsACFE;
  const TypeTest contribution = TrevalonContributionInternalServices::IsAContribution;
  const TypeTest operation = TrevalonBooleanOperationCFSInternalServices::IsAGenericBooleanOperationCFS;
  // The lists are complete: {1, 2, 6} also claims that the other numbers up to 20 are refused. An
  // empty list means that the feature is refused for each result type.
  const struct {
    TypeTest test;
    const char* lateType;
    std::vector<int> accepted;
  } cases[] = {
      {specification, "FunctionalSpecification", {1, 2}},
      {specification, "FunctionalSpecificationQORGeom", {1, 2, 3, 5}},
      {specification, "ImportFunctionalSpecification", {1, 2, 6}},
      {specification, "PrtCFS", {}},
      {mainSet, "MainFunctionalSetSolid", {1, 3, 4}},
      {mainSet, "FunctionalBody", {8}},
      {set, "RootFunctionalSet", {1, 2, 7}},
      {result, "FunctionalSolid", {}},  // without combining shape
      {element, "LeafPrtCFE", {1, 4, 12}},
      {element, "QORGeomCFE", {1, 5}},
      {contribution, "ShapeContribution", {1, 4}},
      {contribution, "DressupContribution", {1, 4, 11}},
      {contribution, "OperatedQORGeomContribution", {1, 5, 10}},
      {operation, "BooleanOperationPrtCFS", {1, 3, 4}},
  };
  for (const auto& [test, lateType, accepted] : cases)
    EXPECT_EQ(Accepted(test, lateType), accepted) << lateType;
}

TEST(TypeTests, RefuseANullElement) {
  // The answer must be written even when the call fails, hence the start from TRUE.
  ZORBoolean answer = TRUE;
  EXPECT_EQ(TrevalonCFEInternalServices::IsACFE(nullptr, answer, ZORFmResultType_Any), E_INVALIDARG);
  EXPECT_FALSE(answer);
}
