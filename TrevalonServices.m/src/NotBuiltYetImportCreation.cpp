// Operations that others already call, but that are built right now.
#include "TrevalonImportServices.h"
#include "ZORISpecObject.h"

HRESULT TrevalonImportServices::ImportBRepAccess(ZORIBRepAccess*, ZORBaseUnknown*,
                                                 ZORISpecObject** imported) {
  *imported = nullptr;
  return E_NOTIMPL;
}
