// The key that a procedural report gets for an input without a role of its own.
#pragma once

#include "ZORUnicodeString.h"

inline const ZORUnicodeString MfKeyNone = "None";
