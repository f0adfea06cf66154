// Host base of ZORIDoF, which has no operations: there is nothing to override.
#pragma once

#include "ZORIDoF.h"

class ZOREDoFAdpt : public ZORIDoF {};
