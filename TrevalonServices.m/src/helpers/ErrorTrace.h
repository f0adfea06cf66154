// Error traces that name their place: "<what> => Error in <file> @<line>". The code goes to the debug output.
#pragma once

#include <source_location>

class ZORUnicodeString;

void TraceError(const ZORUnicodeString& what, int code, const std::source_location& place);
