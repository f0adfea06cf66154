// Marks sketches, those in space as well as those on a plane.
#pragma once

#include "ZORInterface.h"

class ZORI3DSketchedGeometry : public ZORInterface<ZORI3DSketchedGeometry> {};

using ZORI3DSketchedGeometry_var = ZORHandle<ZORI3DSketchedGeometry>;
