// One result that an import takes of its source, from where it is found to where it goes.
#pragma once

#include "ZORHandle.h"
#include "ZORUnicodeString.h"

class ZORMathTransformation;
class ZORSoftwareConfiguration;
struct ZORFmIsImportData;

struct TakenResult {
  ZORBaseUnknown* import;  // or a piece of one
  ZORBaseUnknown* owner;   // which import that piece belongs to; null for the import itself
  ZORSoftwareConfiguration* configuration;
  ZORFmIsImportData& data;
  ZORMathTransformation* transformation;  // null: it stands where the source stands
  ZORUnicodeString operand;
  int withGeometry;
  ZORBaseUnknown_var source;            // an element of the source's shape, or a result to connect
  ZORBaseUnknown_var result = nullptr;  // what is copied; null: nothing
  ZORBaseUnknown_var frtc = nullptr;    // the result to connect that takes it
};
