// Whether the designer is editing the feature. When the tree hides the feature, the visible feature around it
// is asked instead. E_NOTIMPL when the visible feature can't tell.
#pragma once

#include "TrevalonBasicServices.h"
#include "ZORIFmUIContext.h"
#include "ZORIMbiUIContext.h"

inline HRESULT IsBeingEdited(ZORBaseUnknown* feature, ZORBoolean& edited) {
  constexpr int isEdited = 1;
  ZORBaseUnknown_var visible;
  if (Failed(TrevalonBasicServices::GetVisibleFeature(feature, &visible.Receive())) || !visible) {
    return E_NOTIMPL;
  }
  HRESULT code = E_NOTIMPL;
  if (const ZORIMbiUIContext_var context(visible); context) {
    code = context->IsInUIContext(isEdited, edited);
  } else if (const ZORIFmUIContext_var older(visible); older) {
    code = older->IsInUIContext(isEdited, edited);
  }
  return Failed(code) ? E_NOTIMPL : S_OK;
}
