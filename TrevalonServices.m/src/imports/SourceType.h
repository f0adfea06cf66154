// The type of an element of a source, as a copy is made of it in the import.
#pragma once

#include "TrevalonCFSServices.h"
#include "TrevalonCatalogBasicServices.h"

struct SourceType {
  ZORUnicodeString catalog, startup, clientId;

  // False when the application of the target doesn't know it.
  bool Read(ZORBaseUnknown* source, ZORBaseUnknown* targetCFS) {
    return Succeeded(TrevalonCatalogBasicServices::GetStartupName(source, startup)) &&
           Succeeded(TrevalonCFSServices::GetExternalClientId(targetCFS, clientId)) &&
           Succeeded(TrevalonCatalogBasicServices::GetSpecCatalogName(source, clientId, catalog)) &&
           !startup.IsEmpty() && !catalog.IsEmpty();
  }
};
