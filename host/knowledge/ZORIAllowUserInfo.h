// Mark of features that the user may add information to.
#pragma once

#include "ZORInterface.h"

class ZORIAllowUserInfo : public ZORInterface<ZORIAllowUserInfo> {};

using ZORIAllowUserInfo_var = ZORHandle<ZORIAllowUserInfo>;
