// Mark of sets of relations.
#pragma once

#include "ZORInterface.h"

class ZORIKeshRelationSet : public ZORInterface<ZORIKeshRelationSet> {};

using ZORIKeshRelationSet_var = ZORHandle<ZORIKeshRelationSet>;
