// Identifiers of source features, as copies remember them. Older documents have the numbers of the features,
// in an attribute that is never made anew.
//
//   constexpr KeptIdentifier Source{"_SourceIdentifier", "_SourceDiezele"};
//   if (Source.Read(copy, identifier) != S_OK) return S_FALSE;
#pragma once

#include "MadeAttribute.h"

class ZOROmxAny;

struct KeptIdentifier {
  const char* name;
  const char* numberName;
  ZORAttrInOut quality = sp_NEUTRAL;
  bool isList = false;

  // S_FALSE without value.
  HRESULT Read(ZORBaseUnknown* copy, ZOROmxAny& identifier) const;
  HRESULT Write(ZORBaseUnknown* copy, const ZOROmxAny& identifier) const;
};
