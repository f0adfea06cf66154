// Raises the library's internal error when a condition that must hold doesn't.
#pragma once

#include <source_location>

class ZORUnicodeString;

// The error's message shows the text `condition`.
void Assume(bool holds, const char* condition, std::source_location place = std::source_location::current());
