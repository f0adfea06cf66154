/*
 * Traces the failed condition as text; leaving the operation is up to the caller.
 */
#include "AssertionTrace.h"

#include "ErrorTrace.h"
#include "ZORUnicodeString.h"

void TraceAssertion(const ZORUnicodeString& condition, std::source_location place) {
  TraceError("FM_Assert(" + condition + ")", 9990, place);
}
