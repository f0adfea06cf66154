/*
 * Builds one text for both outputs; only the debug output also gets the code.
 */
#include "ErrorTrace.h"

#include "ZORTrace.h"

void TraceError(const ZORUnicodeString& what, int code, const std::source_location& place) {
  std::string_view file = place.file_name();
  // Without a slash, rfind gives npos, and npos + 1 wraps to 0: the whole name stays.
  file.remove_prefix(file.rfind('/') + 1);
  const ZORUnicodeString text = what + " => Error in " + file + " @" + std::to_string(place.line());
  ZORTrace(ZORTraceKind::Error, text);
  ZORDebugOutput(code, text);
}
