// Mark of relations that stay in an error list.
#pragma once

#include "ZORInterface.h"

class ZORIKeshRelationExp : public ZORInterface<ZORIKeshRelationExp> {};

using ZORIKeshRelationExp_var = ZORHandle<ZORIKeshRelationExp>;
