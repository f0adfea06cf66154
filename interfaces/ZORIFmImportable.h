// Whether a specification may be imported at all. Applications answer it for their types.
#pragma once

#include "ZORFmImportType.h"
#include "ZORInterface.h"

class ZORICFS;

class ZORIFmImportable : public ZORInterface<ZORIFmImportable> {
 public:
  // `element` is what shall be imported: the specification itself, or a body or set that holds it. E_NOTIMPL
  // accepts.
  virtual HRESULT IsImportable(const ZORFmImportType& type, ZORICFS* cfs, ZORBaseUnknown* element,
                               ZORBoolean& importable) = 0;
};
using ZORIFmImportable_var = ZORHandle<ZORIFmImportable>;
