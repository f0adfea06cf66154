// Base of publishers in libraries. Unless a derived class says otherwise, the user may add parameters to the
// feature.
#pragma once

#include "ZORIAllowUserInfo.h"
#include "ZORParmPublisherAdapter.h"

class ZORKeshFeature : public ZORParmPublisherAdapter, public ZORIAllowUserInfo {};
