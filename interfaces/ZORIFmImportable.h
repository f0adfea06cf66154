// Whether a specification may be imported at all. Applications answer it for their types.
#pragma once

#include "ZORFmImportType.h"
#include "ZORInterface.h"

class ZORICFS;

class ZORIFmImportable : public ZORInterface<ZORIFmImportable> {
 public:
  // `element`: the specification itself, or the body or set that is imported with it. E_NOTIMPL accepts.
  virtual HRESULT IsImportable(const ZORFmImportType& type, ZORICFS* cfs, ZORBaseUnknown* element,
                               ZORBoolean& importable) = 0;
};
using ZORIFmImportable_var = ZORHandle<ZORIFmImportable>;
