// Host base of ZORIMoveFamily.
#pragma once

#include "ZORIMoveFamily.h"

class ZOREMoveFamilyAdpt : public ZORIMoveFamily {};
