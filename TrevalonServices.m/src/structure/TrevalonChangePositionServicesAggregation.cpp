// Tells whether an element may lie in another one. That depends on the kinds of both elements.
#include "TrevalonChangePositionServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "IsUnder.h"
#include "ReturnNewError.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIMfBRep.h"
#include "ZORIUdfFeature.h"
#include "ZORIUdfFeatureSet.h"

namespace {

// The kind for targets that may hold any element.
constexpr auto Anything = static_cast<ZORFmFuncElemType>(0);

// Tells which kind of elements the target may hold.
HRESULT GetHeldKind(ZORBaseUnknown* target, ZORFmFuncElemType& type) {
  const auto tellKind = [&](ZORFmFuncElemType kind) {
    type = kind;
    return S_OK;
  };
  if (ZORIFunctionalBody_var(target)) {
    ZORFmResultType resultType = ZORFmResultType_None;
    if (Failed(TrevalonFunctionalBodyInternalServices::GetMainFuncSetResultType(target, resultType))) {
      return E_FAIL;
    }
    switch (resultType) {
      case ZORFmResultType_WithoutResult:
      case ZORFmResultType_Solid:
      case ZORFmResultType_Surfacic:
        return tellKind(ZORFmFuncElemType_InSet);
      case ZORFmResultType_FunctionalBody:
        return tellKind(ZORFmFuncElemType_Specification);
      default:
        return E_FAIL;
    }
  }
  if (ZORIFunctionalSet_var(target)) return tellKind(ZORFmFuncElemType_InSet);
  if (ZORIFunctionalSpecification_var(target)) {
    return tellKind(TrevalonFunctionalSpecificationServices::IsADefaultFuncSpec(target)
                        ? Anything
                        : ZORFmFuncElemType_InSpec);
  }
  if (ZORICFS_var(target)) return tellKind(ZORFmFuncElemType_InCFS);
  if (ZORICFE_var(target)) return tellKind(ZORFmFuncElemType_InCFE);
  if (ZORIGenericBooleanOperationCFS_var(target)) return tellKind(ZORFmFuncElemType_InBooleanOperation);
  return tellKind(ZORIContribution_var(target) ? ZORFmFuncElemType_InContribution : Anything);
}

// Refuses a move after which an import would need itself, as when it goes into its own source. A circle that
// leads through a source that isn't loaded isn't found, and doesn't stop the move.
HRESULT CheckLinks(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const bool isInItself = IsOrLiesIn(target, element);  // other checks refuse this
  if (isInItself || FatherOf(element) == target) return S_OK;
  ZORBoolean noCycle = FALSE;
  const HRESULT searched = TrevalonMMLServices::HasNoMMLCycle(target, element, 0, noCycle);
  if (searched != S_OK || noCycle) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0015_MovedIntoWhatItFollows, element, target, "");
}

// Refuses to take an element out of an instance of a template: the instance moves as a whole. But marks on
// faces, such as colours, may go to a contribution: they lie there while their specification takes part in
// the solid.
HRESULT CheckInstance(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const ZORIUdfFeature_var instance = AncestorOf<ZORIUdfFeature>(element);
  const bool isColouredFace = ZORIMfBRep_var(element) && ZORIContribution_var(target);
  if (!instance || isColouredFace || IsOrLiesIn(target, instance)) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_TakenOutOfInstance, instance, "");
}

// Refuses to move a template: in a functional body, it would give no shape and make no more instances.
HRESULT CheckTemplate(ZORBaseUnknown* element) {
  if (!ZORIUdfFeatureSet_var(FatherOf(element))) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_TakenTemplate, element, "");
}

// Refuses new elements in an instance of a template: they wouldn't be switched off or replaced with it.
HRESULT CheckNewInInstance(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const ZORIUdfFeature_var instance = AncestorOf<ZORIUdfFeature>(target);
  if (!instance || IsOrLiesIn(element, instance)) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_ImpossibleAggregation, instance, element,
                        "");
}

}  // namespace

HRESULT TrevalonChangePositionServices::IsAuthorizedFuncElemForAggreg(ZORBaseUnknown* target,
                                                                      ZORBaseUnknown* element,
                                                                      ZORBoolean& authorized) {
  authorized = FALSE;
  if (!target || !element) return ArgumentError();
  ZORFmFuncElemType heldKind = Anything;
  if (!TrevalonBasicServices::IsInSameSpecContainer(target, element) ||
      Failed(GetHeldKind(target, heldKind))) {
    return E_FAIL;
  }
  if (Failed(CheckInstance(element, target)) || Failed(CheckTemplate(element))) return E_FAIL;
  ZORBoolean valid = TRUE, contributes = FALSE;
  if (heldKind != Anything) {
    if (Failed(TrevalonServices::IsAValidFuncElem(element, heldKind, valid, target))) return E_FAIL;
    // Only specifications and sets contribute: they must also fit the combining shape of the target.
    if (valid &&
        Failed(TrevalonServices::IsAValidFuncElem(element, ZORFmFuncElemType_SpecOrSet, contributes))) {
      return E_FAIL;
    }
    if (contributes && Failed(TrevalonCFSServices::IsCompatibleCFSVersion(element, target, valid, 0,
                                                                          ZORFMActionContext_Dressup))) {
      return E_FAIL;
    }
  }
  if (contributes && (Failed(CheckNewInInstance(element, target)) || Failed(CheckLinks(element, target))))
    return E_FAIL;
  authorized = valid ? TRUE : TrevalonServices::AuthorizedUserElementForAggregation(target, element);
  return S_OK;
}

HRESULT TrevalonChangePositionServices::CheckSurfacicLinearity(ZORBaseUnknown* element,
                                                               ZORBaseUnknown* target, ZORBoolean& valid) {
  valid = FALSE;
  if (!element || !target) return ArgumentError();
  valid = TRUE;
  return S_FALSE;
}
