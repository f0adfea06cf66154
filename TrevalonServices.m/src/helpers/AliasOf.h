// The name that the designer sees.
#pragma once

#include "TrevalonAliasBasicServices.h"

// For null, the answer is "UNKNOWN".
inline ZORUnicodeString AliasOf(ZORBaseUnknown* feature) {
  ZORUnicodeString alias;
  TrevalonAliasBasicServices::GetAlias(feature, alias, FALSE);
  return alias;
}
