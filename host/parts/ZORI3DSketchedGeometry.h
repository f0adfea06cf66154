// Answered by 3D sketches and by sketches.
#pragma once

#include "ZORInterface.h"

class ZORI3DSketchedGeometry : public ZORInterface<ZORI3DSketchedGeometry> {};

using ZORI3DSketchedGeometry_var = ZORHandle<ZORI3DSketchedGeometry>;
