// Marks a container for the features that stand for faces, edges and vertices of a part. No object has this
// mark: here, such features lie among all others.
#pragma once

#include "ZORInterface.h"

class ZORIMfBrepContainer : public ZORInterface<ZORIMfBrepContainer> {};

using ZORIMfBrepContainer_var = ZORHandle<ZORIMfBrepContainer>;
