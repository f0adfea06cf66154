// Base for libraries: a feature with parameters that the user may add to.
#pragma once

#include "ZORIAllowUserInfo.h"
#include "ZORParmPublisherAdapter.h"

class ZORKeshFeature : public ZORParmPublisherAdapter, public ZORIAllowUserInfo {};
