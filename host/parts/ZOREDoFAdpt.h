// Host base of ZORIDoF.
#pragma once

#include "ZORIDoF.h"

class ZOREDoFAdpt : public ZORIDoF {};
