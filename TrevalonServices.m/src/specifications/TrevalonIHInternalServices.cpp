#include "TrevalonIHInternalServices.h"

#include "ArgumentError.h"

HRESULT TrevalonIHInternalServices::IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  const ZORBaseUnknown* const feature = object->GetImpl();
  answer = feature && feature->IsAKindOf("FMInputHandle");
  return S_OK;
}
