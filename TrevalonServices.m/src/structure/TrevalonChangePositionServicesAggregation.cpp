// Whether an element may lie in another one: bodies, sets and instances each hold their own kinds.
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

// Any element may go under the target.
constexpr auto Anything = static_cast<ZORFmFuncElemType>(0);

// The kind of element that the target holds.
HRESULT HeldBy(ZORBaseUnknown* target, ZORFmFuncElemType& type) {
  const auto is = [&](ZORFmFuncElemType held) {
    type = held;
    return S_OK;
  };
  if (ZORIFunctionalBody_var(target)) {
    ZORFmResultType result = ZORFmResultType_None;
    if (Failed(TrevalonFunctionalBodyInternalServices::GetMainFuncSetResultType(target, result))) {
      return E_FAIL;
    }
    switch (result) {
      case ZORFmResultType_WithoutResult:
      case ZORFmResultType_Solid:
      case ZORFmResultType_Surfacic:
        return is(ZORFmFuncElemType_InSet);
      case ZORFmResultType_FunctionalBody:
        return is(ZORFmFuncElemType_Specification);
      default:
        return E_FAIL;
    }
  }
  if (ZORIFunctionalSet_var(target)) return is(ZORFmFuncElemType_InSet);
  if (ZORIFunctionalSpecification_var(target)) {
    return is(TrevalonFunctionalSpecificationServices::IsADefaultFuncSpec(target) ? Anything
                                                                                  : ZORFmFuncElemType_InSpec);
  }
  if (ZORICFS_var(target)) return is(ZORFmFuncElemType_InCFS);
  if (ZORICFE_var(target)) return is(ZORFmFuncElemType_InCFE);
  if (ZORIGenericBooleanOperationCFS_var(target)) return is(ZORFmFuncElemType_InBooleanOperation);
  return is(ZORIContribution_var(target) ? ZORFmFuncElemType_InContribution : Anything);
}

// Imports take their links along, and may not go into what they follow. While a source isn't loaded nobody
// can tell: then they may.
HRESULT CheckLinks(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const bool isInItself = IsOrLiesIn(target, element);  // other checks tell that
  if (isInItself || FatherOf(element) == target) return S_OK;
  ZORBoolean noCycle = FALSE;
  const HRESULT searched = TrevalonMMLServices::HasNoMMLCycle(target, element, 0, noCycle);
  if (searched != S_OK || noCycle) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0015_MovedIntoWhatItFollows, element, target, "");
}

// What an instance of a template holds would be lost outside of it. But its faces are coloured in the solid.
HRESULT CheckInstance(ZORBaseUnknown* element, ZORBaseUnknown* target) {
  const ZORIUdfFeature_var instance = AncestorOf<ZORIUdfFeature>(element);
  const bool isOfSolid = ZORIMfBRep_var(element) && ZORIContribution_var(target);
  if (!instance || isOfSolid || IsOrLiesIn(target, instance)) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0038_TakenOutOfInstance, instance, "");
}

// A template makes instances for bodies. In a body itself, it would give no shape, and no more instances.
HRESULT CheckTemplate(ZORBaseUnknown* element) {
  if (!ZORIUdfFeatureSet_var(FatherOf(element))) return S_OK;
  return ReturnNewError(&TrevalonErrorObjServices::NewError_0040_TakenTemplate, element, "");
}

// What comes into an instance wouldn't be switched off or replaced with it.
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
  ZORFmFuncElemType held = Anything;
  if (!TrevalonBasicServices::IsInSameSpecContainer(target, element) || Failed(HeldBy(target, held))) {
    return E_FAIL;
  }
  if (Failed(CheckInstance(element, target)) || Failed(CheckTemplate(element))) return E_FAIL;
  ZORBoolean valid = TRUE, contributes = FALSE;
  if (held != Anything) {
    if (Failed(TrevalonServices::IsAValidFuncElem(element, held, valid, target))) return E_FAIL;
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
