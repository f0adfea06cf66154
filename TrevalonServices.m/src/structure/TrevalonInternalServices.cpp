// What kind of functional element an object is.
#include "TrevalonInternalServices.h"

#include <string_view>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonFunctionalSetInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalStatusServices.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIGenericBooleanOperationCFS.h"

namespace {

// A test for the table below. `answer` is FALSE before each test, so a test may leave it alone.
using Test = HRESULT(ZORBaseUnknown* element, ZORBoolean& answer);

// Having none of the interfaces is an answer, not a failure: the result is FALSE with S_OK, so
// rows built on this test never report an error of their own.
template <class... Interfaces>
HRESULT IsOneOf(ZORBaseUnknown* element, ZORBoolean& answer) {
  answer = AnswersAny<Interfaces...>(element) ? TRUE : FALSE;
  return S_OK;
}

// Makes a test for one result type, as the table below needs it.
template <auto Ask, ZORFmResultType Type>
HRESULT IsOfType(ZORBaseUnknown* element, ZORBoolean& answer) {
  // The services behind these rows take the result type as a third argument, which a Test has no
  // room for. Fixing it as a template argument gives a plain function pointer. The service's
  // HRESULT goes back unchanged.
  return Ask(element, answer, Type);
}

// This is already a pointer to the test, so the table names it without an ampersand, and
// IsInMainSet can call it directly.
template <ZORFmResultType Type>
constexpr Test* IsMainSet = &IsOfType<&TrevalonFunctionalBodyInternalServices::IsAMainFuncSet, Type>;

template <ZORFmResultType Type>
HRESULT IsInMainSet(ZORBaseUnknown* element, ZORBoolean& answer) {
  // The result type is asked of the functional body found above the element, not of the element
  // itself.
  const ZORIFunctionalBody_var body = AncestorOf<ZORIFunctionalBody>(element);
  // An element without such a body is simply not in a main set: the answer stays FALSE and the
  // call succeeds.
  return body ? IsMainSet<Type>(body, answer) : S_OK;
}

HRESULT IsInACFS(ZORBaseUnknown* element, ZORBoolean& answer) {
  return TrevalonBasicServices::IsAggregatedBy(element, ZORICFS::ClassId(), answer);
}

HRESULT IsACFSOrInACFS(ZORBaseUnknown* element, ZORBoolean& answer) {
  answer = ZORICFS_var(element) ? TRUE : FALSE;
  // A CFS is accepted at once. Asking IsInACFS as well would hand it the same answer variable and
  // could turn the TRUE back into FALSE for a CFS that no other one aggregates.
  return answer ? S_OK : IsInACFS(element, answer);
}

HRESULT IsFunctionalElement(ZORBaseUnknown* element, ZORBoolean& answer) {
  // This list also decides the answer for a null keyword and, after the check for global
  // specifications, for import and templates. An interface added here therefore widens all three.
  // ZORIFmInputHandle isn't in it, so an object that has only that interface matches the row "IH"
  // but not "AllFunctionalElement".
  return IsOneOf<ZORIFunctionalBody, ZORIFunctionalSet, ZORIFunctionalSpecification,
                 ZORIElementaryFunctionalSpecification, ZORIFunctionalSubResult,
                 ZORIFunctionalResultToConnect, ZORIContribution, ZORICFS, ZORICFE,
                 ZORIGenericBooleanOperationCFS>(element, answer);
}

// Accepts all functional elements except global specifications.
HRESULT IsValidForImportOrUDF(ZORBaseUnknown* element, ZORBoolean& answer) {
  // A global specification would pass the general test below, so it must be turned away first. It
  // gets FALSE with S_OK, as a refusal isn't an error.
  if (ZORIFunctionalSpecification_var(element) &&
      TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(element)) {
    return S_OK;
  }
  return IsFunctionalElement(element, answer);
}

// Templates can also hold geometry that isn't part of a body.
HRESULT IsOtherValidForFuncUDF(ZORBaseUnknown* element, ZORBoolean& answer) {
  if (TrevalonBasicServices::IsAShapeFeature(element)) return S_OK;  // part of a body
  for (const ZORMbiGeomElemType kind : {ZORMbiGeomElemType_Shape, ZORMbiGeomElemType_Volume}) {
    if (Failed(TrevalonBasicServices::IsAGeometricalElement(element, kind, answer))) return E_FAIL;
    // Return before the next pass, which would reuse the answer variable: a shape that isn't a
    // volume could otherwise lose its TRUE.
    if (answer) return S_OK;
  }
  return S_OK;
}

// One row of the table. IsAFunctional looks it up by type and IsAnElementType by keyword, and both
// run the same test, so the two ways of asking agree.
struct Kind {
  ZORFmFunctionalType type;
  std::string_view keyword;
  Test* test;
};
// Both lookups take the first row that matches, so types and keywords must each stay unique. A
// functional type without a row here makes IsAFunctional return E_FAIL.
constexpr Kind Kinds[] = {
    {ZORFmFunctionalType_FunctionalBody, "FunctionalBody", &IsOneOf<ZORIFunctionalBody>},
    {ZORFmFunctionalType_FunctionalSet, "FunctionalSet",
     &IsOfType<&TrevalonFunctionalSetInternalServices::IsAFunctionalSet, ZORFmResultType_Any>},
    {ZORFmFunctionalType_FunctionalSpecification, "FunctionalSpecification",
     &IsOneOf<ZORIFunctionalSpecification>},
    {ZORFmFunctionalType_FunctionalResult, "FunctionalResult",
     &IsOfType<&TrevalonFunctionalResultServices::IsAFunctionalResult, ZORFmResultType_Any>},
    {ZORFmFunctionalType_FRTC, "FRTC",
     &IsOfType<&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, ZORFmResultType_Any>},
    {ZORFmFunctionalType_Contribution, "Contribution",
     &IsOfType<&TrevalonContributionInternalServices::IsAContribution, ZORFmResultType_Any>},
    {ZORFmFunctionalType_CFE, "CFE", &IsOfType<&TrevalonCFEInternalServices::IsACFE, ZORFmResultType_Any>},
    {ZORFmFunctionalType_CFS, "CFS", &IsOneOf<ZORICFS>},
    {ZORFmFunctionalType_InCFSOrCFS, "InCFSOrCFS", &IsACFSOrInACFS},
    {ZORFmFunctionalType_InCFS, "InCFS", &IsInACFS},
    {ZORFmFunctionalType_MainFunctionalSetSolid, "MainFunctionalSetSolid", IsMainSet<ZORFmResultType_Solid>},
    {ZORFmFunctionalType_MainFunctionalSetSurfacic, "MainFunctionalSetSurfacic",
     IsMainSet<ZORFmResultType_Surfacic>},
    {ZORFmFunctionalType_MainFunctionalSetGeom3D, "MainFunctionalSetGeom3D",
     IsMainSet<ZORFmResultType_WithResult>},
    {ZORFmFunctionalType_InMainFunctionalSetSolid, "InMainFunctionalSetSolid",
     &IsInMainSet<ZORFmResultType_Solid>},
    {ZORFmFunctionalType_InMainFunctionalSetSurfacic, "InMainFunctionalSetSurfacic",
     &IsInMainSet<ZORFmResultType_Surfacic>},
    {ZORFmFunctionalType_InMainFunctionalSetGeom3D, "InMainFunctionalSetGeom3D",
     &IsInMainSet<ZORFmResultType_WithResult>},
    {ZORFmFunctionalType_AllFunctionalElement, "AllFunctionalElement", &IsFunctionalElement},
    {ZORFmFunctionalType_AllFuncElemValidForImportOrUDF, "AllFuncElemValidForImportOrUDF",
     &IsValidForImportOrUDF},
    {ZORFmFunctionalType_AllNotFuncElemValidForFuncUDF, "AllNotFuncElemValidForFuncUDF",
     &IsOtherValidForFuncUDF},
    {ZORFmFunctionalType_EFS, "EFS", &IsOneOf<ZORIElementaryFunctionalSpecification>},
    {ZORFmFunctionalType_IH, "IH", &IsOneOf<ZORIFmInputHandle>},
};

}  // namespace

HRESULT TrevalonInternalServices::IsAFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type,
                                                ZORBoolean& answer) {
  // The tests count on this start value, since several return S_OK without writing the answer.
  // Setting it before the null check also gives the caller a defined value when the call fails.
  answer = FALSE;
  if (!element) return ArgumentError();
  for (const Kind& kind : Kinds) {
    if (kind.type == type) return kind.test(element, answer);
  }
  // E_FAIL here means that the type has no row. An element that just isn't of the type gets FALSE
  // along with what its test returns.
  return E_FAIL;
}

HRESULT TrevalonInternalServices::IsAnElementType(ZORBaseUnknown* element, ZORMbiElementType kind,
                                                  ZORBoolean& answer, const ZORUnicodeString* keyword) {
  answer = FALSE;
  if (!element) return ArgumentError();
  // S_FALSE passes as a success, so a caller must compare with S_OK to know that the element was
  // really tested. The keyword isn't looked at in this case, not even a wrong one.
  if (kind != ZORMbiElementType_FunctionalElement) return S_FALSE;
  if (!keyword) return IsFunctionalElement(element, answer);
  for (const Kind& candidate : Kinds) {
    // The whole text must match, with the same case. "InCFS" passes over the earlier row
    // "InCFSOrCFS" and stops at its own, while "incfs" finds no row and ends in E_FAIL.
    if (candidate.keyword == keyword->GetText()) return candidate.test(element, answer);
  }
  return E_FAIL;
}

HRESULT TrevalonInternalServices::RetrieveFunctionalAggregator(ZORBaseUnknown* element,
                                                               ZORFmFunctionalType type,
                                                               ZORISpecObject** aggregator) {
  if (!element || !aggregator) return ArgumentError();
  *aggregator = nullptr;
  // The walk starts at the father, so the element itself is never the result, even if it has the
  // type. For an element in a set whose father is a functional body, a search for FunctionalBody
  // tests the set first, then stops at the body.
  for (ZORISpecObject_var father = FatherOf(element); father; father = FatherOf(father)) {
    if (Says(&IsAFunctional, father, type)) return HandOut(father, aggregator);
  }
  // The chain of fathers has ended without a match. Finding nothing is a failure here, and the
  // aggregator stays null.
  return E_FAIL;
}

// This method and the two after it only pass the call on: they check no arguments and return the
// HRESULT as it comes.
HRESULT TrevalonInternalServices::GetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature,
                                                                           ZORBoolean& impact) {
  return TrevalonInternalStatusServices::GetInternalStatusConditionalReportImpact(feature, impact);
}

HRESULT TrevalonInternalServices::SetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature,
                                                                           ZORBoolean impact) {
  return TrevalonInternalStatusServices::SetInternalStatusConditionalReportImpact(feature, impact);
}

HRESULT TrevalonInternalServices::UnsetInternalStatusConditionalReportImpact(ZORBaseUnknown* feature) {
  return TrevalonInternalStatusServices::UnsetInternalStatusConditionalReportImpact(feature);
}
