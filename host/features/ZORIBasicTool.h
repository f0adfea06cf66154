// Mark of a feature under which new ones can go: bodies, geometrical and functional sets, elements of
// combining shapes; not the part.
#pragma once

#include "ZORInterface.h"

class ZORIBasicTool : public ZORInterface<ZORIBasicTool> {};

using ZORIBasicTool_var = ZORHandle<ZORIBasicTool>;
