#include "TrevalonEFSInternalServices.h"

#include "ArgumentError.h"

HRESULT TrevalonEFSInternalServices::IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS,
                                                           ZORBoolean& isImported) {
  isEFS = isImported = FALSE;
  if (!object) return ArgumentError();
  const ZORBaseUnknown* const feature = object->GetImpl();
  if (!feature) return E_FAIL;
  isEFS = feature->IsAKindOf("ElementaryFunctionalSpecification");
  isImported = isEFS && feature->IsAKindOf("ElementaryImportFuncSpec");
  return S_OK;
}
