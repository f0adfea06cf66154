// Base of ZORIInstance for features that hold others, such as functional bodies.
#pragma once

#include "ZORKeshInstanceAdapter.h"

class ZORJofInstanceAdapter : public ZORKeshInstanceAdapter {};
