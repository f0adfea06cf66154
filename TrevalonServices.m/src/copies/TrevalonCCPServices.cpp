#include "TrevalonCCPServices.h"

#include "ArgumentError.h"
#include "TrevalonUDFServices.h"
#include "ZORIContainer.h"
#include "ZORISpecObject.h"
#include "ZORSpecIsClipSource.h"

HRESULT TrevalonCCPServices::IsClipboardSource(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  ZORIContainer_var container(object);
  if (const ZORISpecObject_var feature(object); !container && feature) {
    feature->GetFeatContainer(container.Receive());
  }
  if (!container) return E_FAIL;
  answer = ZORSpecIsClipSource(container) ? TRUE : FALSE;
  return S_OK;
}

HRESULT TrevalonCCPServices::IsClipboardSourceOrUDFTemplateSource(ZORBaseUnknown* feature,
                                                                  ZORBoolean& answer) {
  answer = FALSE;
  if (!feature) return ArgumentError();
  if (Failed(IsClipboardSource(feature, answer))) return E_FAIL;
  return answer ? S_OK : TrevalonUDFServices::IsAnUDFTemplateOrInternalOfUdfTemplate(feature, answer);
}
