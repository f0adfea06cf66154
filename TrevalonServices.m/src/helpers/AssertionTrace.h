// Traces that the arguments of an operation don't fulfil the `condition`, which is given as text. Operations
// call it when they can't answer an error code.
#pragma once

#include <source_location>

class ZORUnicodeString;

void TraceAssertion(const ZORUnicodeString& condition,
                    std::source_location place = std::source_location::current());
