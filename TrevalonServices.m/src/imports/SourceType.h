// The type of a source element. An import makes its copy of the element with the same type.
#pragma once

#include "TrevalonCFSServices.h"
#include "TrevalonCatalogBasicServices.h"

struct SourceType {
  ZORUnicodeString catalog, startup, clientId;

  // Reads the type. Answers false when its catalog can't be found.
  bool Read(ZORBaseUnknown* source, ZORBaseUnknown* targetCFS) {
    return Succeeded(TrevalonCatalogBasicServices::GetStartupName(source, startup)) &&
           Succeeded(TrevalonCFSServices::GetExternalClientId(targetCFS, clientId)) &&
           Succeeded(TrevalonCatalogBasicServices::GetSpecCatalogName(source, clientId, catalog)) &&
           !startup.IsEmpty() && !catalog.IsEmpty();
  }
};
