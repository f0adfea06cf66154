// Raises the library's internal error where a condition doesn't hold that must.
#pragma once

#include <source_location>

class ZORUnicodeString;

// `condition` is its text, for the trace.
void Assume(bool holds, const char* condition, std::source_location place = std::source_location::current());
