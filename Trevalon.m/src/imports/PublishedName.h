// What an import is called after the publication that it comes from; empty when its designer has named it, or
// nothing was published.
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
