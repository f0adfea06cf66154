// Whether a functional specification may be imported: yes, unless an application says otherwise. Applications
// derive from it, and register their class for ZORIFmImportable.
#pragma once

#include "ZORIFmImportable.h"

class ZOREFmImportableAdpt : public ZORIFmImportable {
 public:
  HRESULT IsImportable(const ZORFmImportType& type, ZORICFS* cfs, ZORBaseUnknown* element,
                       ZORBoolean& importable) override;
};
