// Neutral key of a report's input: the input plays no role of its own.
#pragma once

#include "ZORUnicodeString.h"

inline const ZORUnicodeString MfKeyNone = "None";
