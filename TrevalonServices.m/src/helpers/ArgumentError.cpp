/*
 * Joins trace and answer, so that an argument check takes one return statement.
 */
#include "ArgumentError.h"

#include "ErrorTrace.h"
#include "ZORUnicodeString.h"

HRESULT ArgumentError(std::source_location place) {
  TraceError("return E_INVALIDARG", 9996, place);
  return E_INVALIDARG;
}
