// Raises the library's internal error when a condition that must hold doesn't.
#pragma once

#include <source_location>

class ZORUnicodeString;

// `condition` is the condition's source text, for the error's message.
void Assume(bool holds, const char* condition, std::source_location place = std::source_location::current());
