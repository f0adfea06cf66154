// Marks a feature under which new ones can be put: bodies, geometrical and functional sets, elements of
// combining shapes. The part isn't marked.
#pragma once

#include "ZORInterface.h"

class ZORIBasicTool : public ZORInterface<ZORIBasicTool> {};

using ZORIBasicTool_var = ZORHandle<ZORIBasicTool>;
