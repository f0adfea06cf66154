// Holds the features of a document, those in the clipboard, or the startups of all catalogs. Every new
// feature is made in a container.
#pragma once

#include "ZORInterface.h"

class ZORIContainer : public ZORInterface<ZORIContainer> {};

using ZORIContainer_var = ZORHandle<ZORIContainer>;
