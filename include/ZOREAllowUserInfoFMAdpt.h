// Marks functional features that the user may add information to. A derived class is registered for
// ZORIAllowUserInfo on the types of these features.
#pragma once

#include "ZORKeshFeature.h"

class ZOREAllowUserInfoFMAdpt : public ZORKeshFeature {};
