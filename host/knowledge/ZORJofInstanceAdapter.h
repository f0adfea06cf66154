// Base of ZORIInstance for features that only stand for others, such as bodies.
#pragma once

#include "ZORKeshInstanceAdapter.h"

class ZORJofInstanceAdapter : public ZORKeshInstanceAdapter {};
