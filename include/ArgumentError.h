// What an operation answers to a null or invalid argument: a trace that names the place, and E_INVALIDARG.
#pragma once

#include <source_location>

#include "HResult.h"

HRESULT ArgumentError(std::source_location place = std::source_location::current());
