// What a value holds: nothing, or data of one of the basic types.
#pragma once

#include <variant>

#include "ZORKesh.h"
#include "ZORUnicodeString.h"

using ZORKeshContent = std::variant<std::monostate, ZORKesh::Boolean, int, double, ZORUnicodeString>;
