// Host base of ZORIMmiGeometricalFeatureWithASet.
#pragma once

#include "ZORIMmiGeometricalFeatureWithASet.h"

class ZORMmiGeometricalFeatureWithASetAdaptor : public ZORIMmiGeometricalFeatureWithASet {};
