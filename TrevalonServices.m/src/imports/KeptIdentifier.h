// Reads and writes the identifier of the source feature that a copy remembers. Copies in older documents
// remember the feature's number instead, in the attribute `numberName`.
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
