// One result that an import takes from its source: where it is found, and where it goes.
#pragma once

#include "ZORHandle.h"
#include "ZORUnicodeString.h"

class ZORMathTransformation;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;

struct TakenResult {
  ZORBaseUnknown* import;  // the import, or a piece of it
  ZORBaseUnknown* owner;   // the import that has the piece; null for the import itself, and in upgrades
  ZORSoftwareConfiguration* configuration;
  ZORFmIsImportData& data;
  ZORMathTransformation* transformation;  // null means that the result isn't moved
  ZORUnicodeString operand;
  int withGeometry;  // 0 means that the import gets a result without shape
  // What the source has for the operand: a result to connect, an element of its combining shape or,
  // where this element is missing, the combining shape itself. May be null.
  ZORBaseUnknown_var source;
  ZORBaseUnknown_var result = nullptr;  // what is copied; null means that there is nothing to copy
  ZORBaseUnknown_var frtc = nullptr;    // the import's result to connect, which gets the copy
};
