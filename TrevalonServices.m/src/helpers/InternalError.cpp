/*
 * Traces a condition that doesn't hold, then throws an error with the condition's text and the
 * caller's place.
 */
#include "InternalError.h"

#include "TrevalonErrorObjServices.h"
#include "ZORError.h"
#include "ZORTrace.h"

void Assume(bool holds, const char* condition, std::source_location place) {
  if (holds) return;
  // This text is fixed; the condition itself is in the error.
  ZORTrace(ZORTraceKind::Error, " Internal Error Throwed by ZORFMAssume(#X)");
  const int line = static_cast<int>(place.line());
  ZORError::Throw(TrevalonErrorObjServices::NewError_Internal(place.file_name(), line, condition),
                  place.file_name(), line);
}
