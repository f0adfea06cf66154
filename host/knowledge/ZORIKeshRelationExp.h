// Mark of relations that belong in a list of the features behind an error, even if the tree doesn't show
// them: TrevalonErrorServices::IsFeatureToKeepInErrorList answers TRUE for them.
#pragma once

#include "ZORInterface.h"

class ZORIKeshRelationExp : public ZORInterface<ZORIKeshRelationExp> {};

using ZORIKeshRelationExp_var = ZORHandle<ZORIKeshRelationExp>;
