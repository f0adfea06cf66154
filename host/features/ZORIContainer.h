// The features of a document, a catalog or the clipboard. Every new feature is made in a container.
#pragma once

#include "ZORInterface.h"

class ZORIContainer : public ZORInterface<ZORIContainer> {};

using ZORIContainer_var = ZORHandle<ZORIContainer>;
