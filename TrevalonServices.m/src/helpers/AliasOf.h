// The name that the designer sees.
#pragma once

#include "TrevalonAliasBasicServices.h"

// "UNKNOWN" for null.
inline ZORUnicodeString AliasOf(ZORBaseUnknown* feature) {
  ZORUnicodeString alias;
  TrevalonAliasBasicServices::GetAlias(feature, alias, FALSE);
  return alias;
}
