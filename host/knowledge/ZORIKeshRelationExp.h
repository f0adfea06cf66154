// Marks relations that are always kept in a list of the features behind an error.
#pragma once

#include "ZORInterface.h"

class ZORIKeshRelationExp : public ZORInterface<ZORIKeshRelationExp> {};

using ZORIKeshRelationExp_var = ZORHandle<ZORIKeshRelationExp>;
