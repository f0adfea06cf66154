// Whether a functional specification may be imported. By default it may. An application that refuses derives
// from it, overrides IsImportable, and registers its class for ZORIFmImportable on its type.
#pragma once

#include "ZORIFmImportable.h"

class ZOREFmImportableAdpt : public ZORIFmImportable {
 public:
  HRESULT IsImportable(const ZORFmImportType& type, ZORICFS* cfs, ZORBaseUnknown* element,
                       ZORBoolean& importable) override;
};
