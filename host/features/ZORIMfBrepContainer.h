// Mark of the feature that holds the features made for faces, edges and vertices of a part.
#pragma once

#include "ZORInterface.h"

class ZORIMfBrepContainer : public ZORInterface<ZORIMfBrepContainer> {};

using ZORIMfBrepContainer_var = ZORHandle<ZORIMfBrepContainer>;
