// Host base of ZORIMmiGeometricalFeatureWithASet. A derived class has to write GetSet.
#pragma once

#include "ZORIMmiGeometricalFeatureWithASet.h"

class ZORMmiGeometricalFeatureWithASetAdaptor : public ZORIMmiGeometricalFeatureWithASet {};
