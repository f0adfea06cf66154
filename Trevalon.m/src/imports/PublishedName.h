// The name that an import has taken over from the publication of its source. Empty when the import has taken
// none, or when another name was set on it.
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
