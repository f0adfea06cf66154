// Mark of what holds the features made for faces, edges and vertices of a part. Nothing answers it: here they
// lie among all others.
#pragma once

#include "ZORInterface.h"

class ZORIMfBrepContainer : public ZORInterface<ZORIMfBrepContainer> {};

using ZORIMfBrepContainer_var = ZORHandle<ZORIMfBrepContainer>;
