// Whether specifications of a type may be imported. By default they may. An application that forbids this
// overrides IsImportable in a derived class, and registers that class for ZORIFmImportable on the type.
#pragma once

#include "ZORIFmImportable.h"

class ZOREFmImportableAdpt : public ZORIFmImportable {
 public:
  HRESULT IsImportable(const ZORFmImportType& type, ZORICFS* cfs, ZORBaseUnknown* element,
                       ZORBoolean& importable) override;
};
