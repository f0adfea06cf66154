// Marks functional features that the user may add information to. An application derives a class from it, and
// registers the derived class for ZORIAllowUserInfo on its types.
#pragma once

#include "ZORKeshFeature.h"

class ZOREAllowUserInfoFMAdpt : public ZORKeshFeature {};
