// Kinds of functional elements, and which may go where.
#include <algorithm>

#include "Answers.h"
#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "LateTypes.h"
#include "PlaceInPart.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSetServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonServices.h"
#include "TrevalonUDFServices.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmCheckAggregation.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"
#include "ZORMbiGenericUpgradeBehavior.h"
#include "ZORTrace.h"

namespace {

bool IsFunctional(ZORBaseUnknown* element, ZORFmFunctionalType type) {
  return Says(&TrevalonInternalServices::IsAFunctional, element, type);
}
bool IsGlobal(ZORBaseUnknown* element) {
  return TrevalonFunctionalSpecificationServices::IsAGlobalFuncSpec(element);
}

// Serves both as the test for the SpecOrSet kind and as the switch between the two rules in
// FitsInSet, so a change here affects both.
bool IsSpecOrSet(ZORBaseUnknown* element) {
  return AnswersAny<ZORIFunctionalSpecification>(element) ||
         (AnswersAny<ZORIFunctionalSet>(element) && !IsAMainSet(element) && !IsARootSet(element));
}
// Together with IsInternal this makes up the Any10Or11 kind, so widening either test widens that
// kind too.
bool IsOfTheDesigner(ZORBaseUnknown* element) {
  return AnswersAny<ZORIFunctionalSpecification, ZORIFunctionalSet, ZORIFunctionalBody>(element) ||
         IsAResultFeature(element);
}
bool IsInternal(ZORBaseUnknown* element) {
  return AnswersAny<ZORIElementaryFunctionalSpecification>(element) || AnswersAny<ZORICFS>(element) ||
         IsFunctional(element, ZORFmFunctionalType_FRTC) || IsFunctional(element, ZORFmFunctionalType_CFS) ||
         IsFunctional(element, ZORFmFunctionalType_InCFS);
}

// Pairs a type with a test that needs nothing but the element. The tests are plain function
// pointers, so lambdas in the table can't capture anything.
struct BasicKind {
  ZORFmFuncElemType type;
  bool (*is)(ZORBaseUnknown* element);
};
// Each type occurs once, so the order of the entries doesn't matter. IsABasicFuncElem searches
// this table, and IsAValidFuncElem goes on to FitsUnder when the answer is no. A kind that depends
// on the aggregator therefore belongs in the switch there, not here.
constexpr BasicKind BasicKinds[] = {
    {ZORFmFuncElemType_LocalSpec,
     [](ZORBaseUnknown* element) {
       // Local means any specification that isn't global, so for specifications this entry and the
       // next exclude each other.
       return AnswersAny<ZORIFunctionalSpecification>(element) && !IsGlobal(element);
     }},
    {ZORFmFuncElemType_GlobalSpec, &IsGlobal},
    {ZORFmFuncElemType_Import,
     [](ZORBaseUnknown* element) { return TrevalonImportServices::IsAFunctionalImport(element) != FALSE; }},
    {ZORFmFuncElemType_Specification, &AnswersAny<ZORIFunctionalSpecification>},
    {ZORFmFuncElemType_Set, &AnswersAny<ZORIFunctionalSet>},
    {ZORFmFuncElemType_MainSet, [](ZORBaseUnknown* element) { return IsAMainSet(element); }},
    {ZORFmFuncElemType_Body, &AnswersAny<ZORIFunctionalBody>},
    {ZORFmFuncElemType_MainSetOrResult,
     [](ZORBaseUnknown* element) {
       // Asks for main sets with a result, whereas the MainSet entry leaves the result type at its
       // default.
       return IsAMainSet(element, ZORFmResultType_WithResult) || IsAResultFeature(element);
     }},
    {ZORFmFuncElemType_SpecOrSet, &IsSpecOrSet},
    {ZORFmFuncElemType_SpecSetBodyResult, &IsOfTheDesigner},
    {ZORFmFuncElemType_Internal, &IsInternal},
    {ZORFmFuncElemType_Any10Or11,
     [](ZORBaseUnknown* element) { return IsOfTheDesigner(element) || IsInternal(element); }},
    {ZORFmFuncElemType_UdfSpec,
     [](ZORBaseUnknown* element) {
       return Says(&TrevalonUDFServices::IsAnUdfFuncSpec, element, ZORFmUdfFuncSpecType_None);
     }},
};

// Sets have one rule for specifications, and for functional sets that are neither main nor root sets. They
// have another rule for all other elements.
HRESULT FitsInSet(ZORBaseUnknown* element, ZORBaseUnknown* set, ZORBoolean& valid) {
  using Sets = TrevalonFunctionalSetServices;
  return IsSpecOrSet(element) ? Sets::IsAValidFuncElemToAggregateInFuncSet(element, set, valid)
                              : Sets::IsAValidNotFuncElemToAggregateInFuncSet(element, set, valid);
}

// Tries two rules in turn. The second is asked only when the first answers no; a failure of the
// first ends the check at once.
HRESULT FitsInSpecification(ZORBaseUnknown* element, ZORBaseUnknown* specification, ZORBoolean& valid) {
  using Specifications = TrevalonFunctionalSpecificationServices;
  if (Failed(Specifications::IsAValidFuncElemToAggregateInFuncSpec(element, specification, valid))) {
    return E_FAIL;
  }
  if (valid) return S_OK;
  // 0: no particular kind
  return Specifications::IsAValidNotFuncElemToAggregateInFuncSpec(element, specification, valid,
                                                                  static_cast<ZORFmFuncElemType>(0));
}

// Whether the element may be placed under the aggregator. `type` tells what the aggregator is: InSet means a
// set, InSpec a specification, and so on.
HRESULT FitsUnder(ZORBaseUnknown* element, ZORFmFuncElemType type, ZORBaseUnknown* aggregator,
                  ZORBoolean& valid) {
  // The answer is left in valid, which IsAValidFuncElem has set to FALSE beforehand; branches that
  // don't write it therefore mean no.
  switch (type) {
    case ZORFmFuncElemType_InSet:
      return FitsInSet(element, aggregator, valid);
    // Unlike InSet, this applies the rule for other elements directly, even if the element is a
    // specification or a set.
    case ZORFmFuncElemType_OtherInSet:
      return TrevalonFunctionalSetServices::IsAValidNotFuncElemToAggregateInFuncSet(element, aggregator,
                                                                                    valid);
    case ZORFmFuncElemType_InSpec:
      return FitsInSpecification(element, aggregator, valid);
    // These three types share one rule and differ only by the type passed on to it.
    case ZORFmFuncElemType_OtherInSpec:
    case ZORFmFuncElemType_OtherInSpec18:
    case ZORFmFuncElemType_OtherInSpec19:
      return TrevalonFunctionalSpecificationServices::IsAValidNotFuncElemToAggregateInFuncSpec(
          element, aggregator, valid, type);
    case ZORFmFuncElemType_InCFS:
      return TrevalonCFSServices::IsAValidElemToAggregateInCFS(element, aggregator, valid);
    case ZORFmFuncElemType_InCFE:
      return TrevalonCFEServices::IsAValidElemToAggregateInCFE(element, aggregator, valid);
    case ZORFmFuncElemType_InBooleanOperation:
      // Here the aggregator comes before the element, the reverse of the neighbouring calls. Both
      // have the same pointer type, so the compiler wouldn't notice a swap.
      return TrevalonBooleanOperationCFSServices::IsAValidElemToAggregateInBooleanOperation(aggregator,
                                                                                            element, valid);
    case ZORFmFuncElemType_InContribution:
      return TrevalonContributionServices::IsAValidElemToAggregateInContribution(element, aggregator, valid);
    default:
      // Basic kinds whose own test said no also end here. Asking whether a set is a Body, for
      // example, finds the table entry, gets no from it, and returns S_OK with valid still FALSE.
      return S_OK;
  }
}

bool IsForTests(ZORBaseUnknown* element) {
  return Says(&TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification, element,
              ZORFmResultType_Test);
}

// Whether one of the two is of a type from certain other applications.
bool IsOfOtherApplications(ZORBaseUnknown* father, ZORBaseUnknown* element) {
  // Both elements need an implementation before their types are examined; without one the answer
  // is no.
  if (!element->GetImpl() || !father->GetImpl()) return false;
  // The first test looks at the element only, while the family test is applied to both sides.
  return IsAKindOf(element, "PuxFunctionsManager") || TrevalonServices::IsAQXAFuncFeature(element) ||
         TrevalonServices::IsAQXAFuncFeature(father);
}

// Finds what manages upgrades of the element: the element itself, or its combining shape.
ZORIFmUpgradeMngt_var UpgradeOf(ZORBaseUnknown* element, const ZORUnicodeString& cfsType) {
  // The result is null if the element doesn't offer the upgrade interface, or if no combining
  // shape is found below. IsUpgraded turns null into E_FAIL.
  if (AnswersAny<ZORICFS>(element) || AnswersAny<ZORIFunctionalSpecification>(element)) return element;
  ZORICFS_var cfs;
  TrevalonCFSServices::GetCFS(element, &cfs.Receive(), cfsType);
  return cfs;
}

}  // namespace

// The return code tells whether the question could be answered, and valid holds the answer: S_OK
// with FALSE is a normal no. Exclusions come first, then the kinds that need only the element, and
// last the rules that depend on the aggregator.
HRESULT TrevalonServices::IsAValidFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                           ZORBoolean& valid, ZORBaseUnknown* aggregator,
                                           const char* interfaceName) {
  valid = FALSE;
  if (!element) return ArgumentError();
  // Stands before the test for All, so a default specification is refused for that type too.
  if (TrevalonFunctionalSpecificationServices::IsADefaultFuncSpec(element)) return S_OK;
  if (interfaceName) {
    // A name for which no identifier is found gives the answer no, not an error.
    const IID* const iid = TrevalonBasicServices::GetIIDFromClassId(interfaceName);
    if (!iid || !Answers(element, *iid)) return S_OK;
  }
  // Comes after the interface filter, so All combined with an interface name accepts just the
  // elements that answer to that interface.
  if (type == ZORFmFuncElemType_All) {
    valid = TRUE;
    return S_OK;
  }
  ZORBoolean basic = FALSE;
  if (Failed(IsABasicFuncElem(element, type, basic))) return E_FAIL;
  if (!basic) return FitsUnder(element, type, aggregator, valid);
  valid = TRUE;
  return S_OK;
}

// Tells only the kinds that don't depend on a father. For the others, the answer is no.
HRESULT TrevalonServices::IsABasicFuncElem(ZORBaseUnknown* element, const ZORFmFuncElemType& type,
                                           ZORBoolean& basic) {
  basic = FALSE;
  if (!element) return ArgumentError();
  const BasicKind* const kind = std::ranges::find(BasicKinds, type, &BasicKind::type);
  // A type missing from the table and a test that says no look the same to the caller: S_OK with
  // basic FALSE.
  if (kind != std::end(BasicKinds) && kind->is(element)) basic = TRUE;
  return S_OK;
}

ZORBoolean TrevalonServices::IsAGroup(ZORBaseUnknown* element) {
  const ZORISpecObject_var feature(element);
  return feature && feature->IsSubTypeOf("VisGrp") ? TRUE : FALSE;
}

// Accepts a visible shape that has an implementation and isn't a QORDirection. A failed query
// counts as no, since the return value has no room for an error.
ZORBoolean TrevalonServices::IsAValidQORGeom(ZORBaseUnknown* element) {
  if (!element) return FALSE;
  // parametersShown is there only because IsVisibleFeature needs a place to write to; its value
  // isn't used.
  ZORBoolean isSurfacic = FALSE, parametersShown = FALSE;
  if (Failed(TrevalonBasicServices::IsAGeometricalElement(element, ZORMbiGeomElemType_Shape, isSurfacic)) ||
      !isSurfacic || !TrevalonBasicServices::IsVisibleFeature(element, parametersShown)) {
    return FALSE;
  }
  return element->GetImpl() && !IsAKindOf(element, "QORDirection") ? TRUE : FALSE;
}

ZORBoolean TrevalonServices::IsAQXAFuncFeature(ZORBaseUnknown* element) {
  const ZORUnicodeString type = LateTypeOf(element);
  for (const char* family : {"Pux", "Lut", "Kiv", "Bov"}) {
    // The family name may stand anywhere in the type, not just at its start: a type named MyLutPad
    // would match Lut at index 2.
    if (type.SearchSubString(family) >= 0) return TRUE;
  }
  return FALSE;
}

// The combining shape of the father decides first. Only if it leaves the question open do the
// types of other applications count. A father without a combining shape isn't undecided, so apart
// from types for tests the answer is then no.
ZORBoolean TrevalonServices::AuthorizedUserElementForAggregation(ZORBaseUnknown* father,
                                                                 ZORBaseUnknown* element) {
  if (!father || !element) return FALSE;
  ZORBoolean authorized = FALSE;
  bool isUndecided = false;
  if (const ZORICFS_var cfs = CombiningShapeOf(father); cfs) {
    const ZORIFmCheckAggregation_var check(cfs);
    // Undecided means that the combining shape has no check or that its check returns E_NOTIMPL. A
    // check that runs and refuses is final for types of other applications.
    isUndecided = !check || check->AuthorizedElementForAggregation(father, element, authorized) == E_NOTIMPL;
  }
  // Types that are made for tests pass this check in any case.
  if (!authorized && (IsForTests(father) || IsForTests(element))) {
    ZORTrace(ZORTraceKind::Warning, "****WARNING**** Forcage KPZS");
    return TRUE;
  }
  return authorized || (isUndecided && IsOfOtherApplications(father, element)) ? TRUE : FALSE;
}

HRESULT TrevalonServices::IsUpgraded(ZORBaseUnknown* element, ZORBoolean& upgraded, unsigned int mode,
                                     const ZORUnicodeString& cfsType) {
  upgraded = FALSE;
  if (!element) return ArgumentError();
  // cfsType matters only for elements that are neither combining shapes nor specifications,
  // because those are asked directly.
  const ZORIFmUpgradeMngt_var upgrade = UpgradeOf(element, cfsType);
  if (!upgrade) return E_FAIL;
  // Where the tree doesn't mark elements that aren't upgraded, every element counts as upgraded.
  if (!HasFlags(upgrade->GenericUpgradeBehavior(), ZORMbiGenericUpgradeBehavior_ChangeIconWhenNotUpgraded) &&
      !TrevalonFlags::XUM_CHANGE_ICON_NOT_UPGRADED() &&
      !TrevalonDynamicFlagsServices::ChangeIconNotUpgradedForBestPerfoForDebug()) {
    upgraded = TRUE;
    // S_FALSE passes as success, but lets a caller tell this assumed answer from one that the
    // element really gave.
    return S_FALSE;
  }
  return upgrade->IsGenericUpgraded(upgraded, mode);
}
