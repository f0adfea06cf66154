// Geometric kind of a functional feature without geometry: none.
#pragma once

#include "ZORMf3DBehaviorAdapter.h"

class ZOREMf3DBehaviorFMAdpt : public ZORMf3DBehaviorAdapter {};
