// Whether elements may be copied or deleted with what the designer has selected.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "Features.h"
#include "PlaceInPart.h"
#include "TrevalonCCPServices.h"
#include "TrevalonFunctionalSetServices.h"
#include "ZORFmSpecLinkAnalyze.h"
#include "ZORICFS.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

using Copies = TrevalonCCPServices;
using Specifications = TrevalonFunctionalSpecificationServices;

// With the element itself, or with one that holds it.
bool IsSelected(ZORISpecObject_var element, const Features& selection) {
  while (element && !selection.Locate(element)) element = FatherOf(element);
  return element;
}

bool HoldsSeveral(const Features& selection) {
  return std::ranges::any_of(selection,
                             [&](const ZORBaseUnknown_var& object) { return !(object == selection[1]); });
}

// Links from other functional bodies don't count where they are meant for that.
bool IsNeeded(ZORBaseUnknown* element, Features* pointing) {
  constexpr unsigned int mode =
      ZORFmSpecLinkAnalyze_BySpecAnalyse | ZORFmSpecLinkAnalyze_CheckAuthorizedInterFuncBodyLink;
  ZORBoolean free = FALSE;
  const HRESULT analysed =
      TrevalonBasicServices::NotPointedSpec(element, free, nullptr, ZORFmFuncElemType_Specification, mode);
  if (Succeeded(analysed) && free) return false;
  if (pointing) {
    TrevalonBasicServices::GetPointingSpec(element, ZORIFunctionalSpecification::ClassId(), TRUE, *pointing);
  }
  return true;
}

// A body has a global specification once. It goes with others, with all that the body holds, or when nothing
// needs it.
bool GlobalMayGo(ZORBaseUnknown* global, const Features& selection, Features* pointing) {
  if (HoldsSeveral(selection)) return true;
  if (selection.Size()) {
    ZORBoolean isRootSet = FALSE, isInside = FALSE;
    if (Failed(TrevalonFunctionalSetServices::IsARootFunctionalSet(selection[1], isRootSet)) ||
        Failed(TrevalonBasicServices::IsAggregatedBy(global, selection[1], isInside))) {
      return false;
    }
    if (isInside && (isRootSet || ZORIFunctionalBody_var(selection[1]))) return true;
  }
  return !IsNeeded(global, pointing);
}

bool MayGo(ZORBaseUnknown* element, const Features& selection, Features* pointing) {
  if (!Says(&Copies::IsVisibleOrAuthorizedHiddenElement, element, &selection)) return false;
  ZORBoolean isTessaplex = FALSE;
  if (Failed(Copies::IsTessaplex(element, isTessaplex))) return false;
  return isTessaplex || !Specifications::IsAGlobalFuncSpec(element) ||
         GlobalMayGo(element, selection, pointing);
}

}  // namespace

HRESULT TrevalonCCPServices::CanBeCopiedOrDeleted(ZORBaseUnknown* element, const Features& selection,
                                                  FMCCP_Format format, ZORBoolean& allowed,
                                                  Features* pointing) {
  allowed = FALSE;
  if (!element) return ArgumentError();
  allowed = format != FMCCP_Format_AsSpec || MayGo(element, selection, pointing) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsVisibleOrAuthorizedHiddenElement(ZORBaseUnknown* element, ZORBoolean& answer,
                                                                const Features* selection) {
  answer = FALSE;
  if (!element) return ArgumentError();
  ZORBoolean parametersShown = FALSE;
  answer = TrevalonBasicServices::IsVisibleFeature(element, parametersShown);
  if (answer) return S_OK;
  ZORBaseUnknown_var shown;
  TrevalonBasicServices::GetVisibleFeature(element, &shown.Receive());
  if (!shown) return S_OK;
  if (selection) {
    answer = IsSelected(shown, *selection) ? TRUE : FALSE;
    return S_OK;
  }
  if (Failed(IsClipboardSource(shown, answer))) return E_FAIL;
  if (!ZORIUDFFunctionalSpecification_var(shown)) answer = TRUE;
  return S_OK;
}

HRESULT TrevalonCCPServices::ValidSelectionForFuncSubResultCCP(ZORBaseUnknown* subResult,
                                                               const Features& selection, ZORBoolean& valid) {
  valid = FALSE;
  if (!subResult) return ArgumentError();
  const ZORIFunctionalSubResult_var result(subResult);
  ZORBaseUnknown_var owner;
  if (result) result->GetSubResultOwner(&owner.Receive());
  if (ZORICFS_var(owner)) {
    const ZORIFunctionalBody_var body = BodyOf(result);
    if (!body) return E_FAIL;
    ZORISpecObject_var ownResult;  // brings its body along
    TrevalonFunctionalResultServices::GetFunctionalResult(body, &ownResult.Receive(), "");
    for (const ZORISpecObject_var& whole : {ZORISpecObject_var(body), RootSetOf(body), ownResult}) {
      if (IsSelected(whole, selection)) valid = TRUE;
    }
    return S_OK;
  }
  if (!ZORIFunctionalSpecificationDescription_var(owner)) return E_FAIL;
  valid = IsSelected(owner, selection) ? TRUE : FALSE;
  return S_OK;
}
