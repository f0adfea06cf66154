// Lets users add parameters to a functional feature. Derive an empty class from it, and register that for
// ZORIAllowUserInfo on the type.
#pragma once

#include "ZORKeshFeature.h"

class ZOREAllowUserInfoFMAdpt : public ZORKeshFeature {};
