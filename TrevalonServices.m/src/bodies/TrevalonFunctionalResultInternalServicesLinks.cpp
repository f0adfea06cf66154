// The link of a functional sub result to the operand that it shows.

#include "ArgumentError.h"
#include "Attribute.h"
#include "Flags.h"
#include "InternalStatusBits.h"
#include "OptionalStep.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonKeysServices.h"
#include "ZORFmFuncSubResultBehavior.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIGenericBooleanOperationCFS.h"

namespace {

using Attributes = TrevalonAttributesServices;
using InternalStatus = TrevalonInternalStatusServices;
using Results = TrevalonFunctionalResultInternalServices;

// An optimised link is neutral while the operand has no shape, so that changes there don't make the sub
// result late.
bool WantsOptimizedLink(unsigned int behavior) {
  return HasFlags(behavior, ZORFmFuncSubResultBehavior_OptimLinkToBucketOrFRTC);
}

// Whether the element or result to connect behind the link has a shape. For a boolean operation, the answer
// is always no; E_FAIL for other features.
HRESULT HasShape(ZORBaseUnknown* linked, ZORBoolean& has) {
  has = FALSE;
  if (!linked || ZORIGenericBooleanOperationCFS_var(linked)) return S_OK;
  if (ZORICFE_var(linked)) {
    const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(linked, TRUE);
    return result ? TrevalonGNServices::HasAScope(result, has) : S_OK;
  }
  return IsAResultToConnect(linked) ? TrevalonGNServices::HasAScope(linked, has) : E_FAIL;
}

// Changes the quality of the link. If it had another quality before, marks the sub result for the update, as
// the sub result may have missed changes, or show a shape that is gone. It is also marked if the link was
// neutral already, but the sub result still shows a shape.
HRESULT SwapLinkQuality(ZORIFunctionalSubResult* result, const ZORISpecAttrKey* key, ZORAttrInOut quality) {
  const HRESULT swapped =
      Attributes::SwapQualityAttribute(result, key, quality, ZORFmSwapQualityAttributeMode_Default);
  const bool showsWhatIsGone =
      swapped == S_FALSE && quality == sp_NEUTRAL && Says(&TrevalonGNServices::HasAScope, result);
  return swapped == S_OK || showsWhatIsGone ? TrevalonBasicServices::SwapNotUpToDate(result) : swapped;
}

}  // namespace

HRESULT TrevalonFunctionalResultInternalServices::ManageFunctionalSubResultOperandName(
    ZORIFunctionalSubResult* result, const ZORUnicodeString& operand) {
  if (!result || operand.IsEmpty()) return ArgumentError();
  const ZORISpecAttrAccess_var access(result);
  if (!access) return E_FAIL;
  return access->SetString(TrevalonKeysServices::GetKey_FunctionalSubResult_OperandName(access), operand);
}

// Finds the attribute that links the sub result to its operand, not the one that keeps the operand's name.
ZORISpecAttrKey* TrevalonFunctionalResultInternalServices::GetFunctionalSubResultOperandNameKey(
    ZORBaseUnknown* result) {
  const ZORISpecAttrAccess_var access(result);
  ZORISpecAttrKey_var key(access ? TrevalonKeysServices::GetKey_FunctionalSubResult_Bucket(access) : nullptr);
  return key.Detach();
}

HRESULT TrevalonFunctionalResultInternalServices::ManageSubResultLink(ZORBaseUnknown* owner,
                                                                      const ZORUnicodeString& operand,
                                                                      ZORIFunctionalSubResult* result,
                                                                      const ZORISpecAttrKey* key) {
  if (!owner || !result || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(result);
  unsigned int behavior = 0;
  if (!access || Failed(GetFuncSubResultBehavior(result, behavior, nullptr))) return E_FAIL;

  if (ZORICFS_var(owner)) {
    ZORISpecObject_var cfe;
    if (Failed(TrevalonCFEServices::CreateOrRetrieveCFE(owner, operand, &cfe.Receive())) || !cfe ||
        Failed(OptimizeLinkToBucketOrFRTC(result, key, cfe, behavior, TRUE))) {
      return E_FAIL;
    }
    return access->SetSpecObject(key, cfe);
  }

  const ZORIFunctionalSpecificationDescription_var description(owner);
  const ZORISpecObject_var specification(owner);
  if (!description || !specification) return E_FAIL;
  // First makes the link, then asks it for the shape that it leads to.
  const auto linkTo = [&](const ZORISpecAttrKey* shapeKey) -> HRESULT {
    if (!shapeKey || Failed(access->SetValuatingAttribute(key, specification, shapeKey))) return E_FAIL;
    ZORISpecObject_var linked;
    access->GetSpecObject(key, 0, linked.Receive());
    return Failed(OptimizeLinkToBucketOrFRTC(result, key, linked, behavior, TRUE)) ? E_FAIL : S_OK;
  };
  // The specification may name an attribute that holds an inner shape for the operand. Without such an
  // attribute, or when the link to it fails, the sub result is linked to the result to connect.
  ZORISpecAttrKey_var innerKey, outShapeKey;
  const HRESULT asked =
      description->GetInternalOutShapeAttrKeyForFuncSubResultLink(operand, &innerKey.Receive());
  if (!IsDone(asked)) return E_FAIL;
  if (innerKey && Succeeded(linkTo(innerKey))) return S_OK;
  if (Failed(description->GetOutShapeAttrKey(operand, &outShapeKey.Receive()))) return S_FALSE;
  return linkTo(outShapeKey);
}

HRESULT TrevalonFunctionalResultInternalServices::OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result,
                                                                             unsigned int behavior) {
  if (!result) return ArgumentError();
  if (!WantsOptimizedLink(behavior)) return S_FALSE;
  const ZORISpecAttrAccess_var access(result);
  const auto key = ZORISpecAttrKey_var::Adopt(GetFunctionalSubResultOperandNameKey(result));
  if (!access || !key) return E_FAIL;
  const ZORISpecObject_var linked = Attribute(access, key).GetFeature();
  return linked ? OptimizeLinkToBucketOrFRTC(result, key, linked, behavior, FALSE) : S_FALSE;
}

HRESULT TrevalonFunctionalResultInternalServices::OptimizeLinkToBucketOrFRTC(ZORIFunctionalSubResult* result,
                                                                             const ZORISpecAttrKey* key,
                                                                             ZORBaseUnknown* linked,
                                                                             unsigned int behavior,
                                                                             ZORBoolean force) {
  if (!result || !key) return ArgumentError();
  const auto setOptimizedBit = [&](ZORBoolean isOptimized) {
    return InternalStatus::ForceInternalStatusBit(result, status_bit::WithOptimizedLink, isOptimized);
  };
  ZORBoolean isOptimized = FALSE, hasShape = FALSE;
  if (Failed(InternalStatus::ReadInternalStatusBit(result, status_bit::WithOptimizedLink, isOptimized))) {
    return E_FAIL;
  }
  if (!WantsOptimizedLink(behavior)) {
    return Failed(SwapLinkQuality(result, key, sp_IN)) ? E_FAIL : setOptimizedBit(FALSE);
  }
  if (Failed(HasShape(linked, hasShape))) return E_FAIL;
  if (hasShape) return SwapLinkQuality(result, key, sp_IN);
  // Without `force`, a link that isn't marked as optimized stays as it is.
  if (!force) return isOptimized ? SwapLinkQuality(result, key, sp_NEUTRAL) : S_FALSE;
  return Failed(SwapLinkQuality(result, key, sp_NEUTRAL)) ? E_FAIL : setOptimizedBit(TRUE);
}

HRESULT TrevalonFunctionalResultInternalServices::HasOptimizedLinkToBucketOrFRTC(
    ZORIFunctionalSubResult* result, ZORBoolean& optimized, ZORAttrInOut quality, ZORBoolean& hasQuality) {
  optimized = hasQuality = FALSE;
  if (!result) return ArgumentError();
  ZORBoolean isMarked = FALSE;
  if (Failed(InternalStatus::ReadInternalStatusBit(result, status_bit::WithOptimizedLink, isMarked))) {
    return E_FAIL;
  }
  if (!isMarked) return S_FALSE;
  const auto key = ZORISpecAttrKey_var::Adopt(GetFunctionalSubResultOperandNameKey(result));
  if (!key) return E_FAIL;
  const HRESULT code = Attributes::IsValidQualityAttribute(result, key, quality, hasQuality);
  optimized = Succeeded(code);
  return code;
}
