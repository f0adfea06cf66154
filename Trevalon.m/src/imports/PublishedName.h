// The name that an import takes over from the publication of its source. Empty when the designer has named
// the import, or when nothing was published.
#pragma once

#include "TrevalonAliasBasicServices.h"
#include "TrevalonImportAttributesServices.h"

inline ZORUnicodeString PublishedName(ZORBaseUnknown* import) {
  ZORBoolean isNamed = FALSE;
  ZORUnicodeString name;
  const bool isFree = TrevalonAliasBasicServices::HasPersistentName(import, isNamed) == S_OK && !isNamed;
  if (isFree) TrevalonImportAttributesServices::GetImportName(import, name);
  return name;
}
