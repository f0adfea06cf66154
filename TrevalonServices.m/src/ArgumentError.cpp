#include "ArgumentError.h"

#include "ZORTrace.h"

HRESULT ArgumentError(std::source_location place) {
  std::string_view file = place.file_name();
  file.remove_prefix(file.rfind('/') + 1);
  const ZORUnicodeString text =
      "return E_INVALIDARG => Error in " + std::string(file) + " @" + std::to_string(place.line());
  ZORTrace(ZORTraceKind::Error, text);
  ZORDebugOutput(9996, text);
  return E_INVALIDARG;
}
