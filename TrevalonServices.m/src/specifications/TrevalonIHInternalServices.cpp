#include "TrevalonIHInternalServices.h"

#include "ArgumentError.h"
#include "LateTypes.h"

HRESULT TrevalonIHInternalServices::IsAInputHandle(ZORBaseUnknown* object, ZORBoolean& answer) {
  answer = FALSE;
  if (!object) return ArgumentError();
  answer = IsAKindOf(object, "FMInputHandle");
  return S_OK;
}
