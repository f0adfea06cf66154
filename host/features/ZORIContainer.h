// The features of a document, a catalog or the clipboard. Compared by identity; new features are made in one.
#pragma once

#include "ZORInterface.h"

class ZORIContainer : public ZORInterface<ZORIContainer> {};

using ZORIContainer_var = ZORHandle<ZORIContainer>;
