// Writes a trace that names the calling place, and returns E_INVALIDARG. Operations answer a null or invalid
// argument with it.
#pragma once

#include <source_location>

#include "HResult.h"

HRESULT ArgumentError(std::source_location place = std::source_location::current());
