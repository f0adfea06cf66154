// Marks relations that are listed among the features behind an error, even if the tree doesn't show them.
#pragma once

#include "ZORInterface.h"

class ZORIKeshRelationExp : public ZORInterface<ZORIKeshRelationExp> {};

using ZORIKeshRelationExp_var = ZORHandle<ZORIKeshRelationExp>;
