// Host base of ZORIMoveFamily, which has no operations: there is nothing to override.
#pragma once

#include "ZORIMoveFamily.h"

class ZOREMoveFamilyAdpt : public ZORIMoveFamily {};
