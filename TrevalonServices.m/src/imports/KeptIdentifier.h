// Reads and writes the identifier of a source feature that a copy remembers; with `isList`, several of them.
// Copies in older documents remember numbers instead, in the attribute `numberName`.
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

  // Answers S_FALSE when the copy remembers nothing.
  HRESULT Read(ZORBaseUnknown* copy, ZOROmxAny& identifier) const;
  HRESULT Write(ZORBaseUnknown* copy, const ZOROmxAny& identifier) const;
};
