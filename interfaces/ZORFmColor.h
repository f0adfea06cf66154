// Colour in which a combining shape shows one of its operands.
#pragma once

#include "ZORMbiColor.h"

using ZORFmColor = ZORMbiColor;
