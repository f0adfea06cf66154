// Traces that a caller left out what an operation can't do without. The operation then gives a harmless
// answer.
#pragma once

#include <source_location>

class ZORUnicodeString;

void TraceAssertion(const ZORUnicodeString& condition,
                    std::source_location place = std::source_location::current());
