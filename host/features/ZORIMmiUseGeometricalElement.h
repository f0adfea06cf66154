// Marks some functional features that have geometry. Neither the host nor the library asks for this mark.
#pragma once

#include "ZORInterface.h"

class ZORIMmiUseGeometricalElement : public ZORInterface<ZORIMmiUseGeometricalElement> {};

using ZORIMmiUseGeometricalElement_var = ZORHandle<ZORIMmiUseGeometricalElement>;
