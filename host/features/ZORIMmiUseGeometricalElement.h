// Marks features with geometry of their own.
#pragma once

#include "ZORInterface.h"

class ZORIMmiUseGeometricalElement : public ZORInterface<ZORIMmiUseGeometricalElement> {};

using ZORIMmiUseGeometricalElement_var = ZORHandle<ZORIMmiUseGeometricalElement>;
