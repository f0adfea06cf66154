// Marks features that can have 3D geometry.
#pragma once

#include "ZORInterface.h"

class ZORI3DGeometricalElement : public ZORInterface<ZORI3DGeometricalElement> {};
using ZORI3DGeometricalElement_var = ZORHandle<ZORI3DGeometricalElement>;
