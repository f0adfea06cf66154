// Registers the class of a geometric feature for the interfaces below. One object serves them all.
#pragma once

#include "ZORExtension.h"

#define ZOR_REGISTER_TIE_GEOMETRY(Class)            \
  ZOR_REGISTER_TIE(ZORISpecObject, Class)           \
  ZOR_REGISTER_TIE(ZORIMechanicalFeature, Class)    \
  ZOR_REGISTER_TIE(ZORIGeometricalElement, Class)   \
  ZOR_REGISTER_TIE(ZORI3DGeometricalElement, Class) \
  ZOR_REGISTER_TIE(ZORISlaveGeometry, Class)        \
  ZOR_REGISTER_TIE(ZORIMfScopeAccess, Class)        \
  ZOR_REGISTER_TIE(ZORIMmiMechanicalFeature, Class) \
  ZOR_REGISTER_TIE(ZORIMmiUseGeometricalElement, Class)
