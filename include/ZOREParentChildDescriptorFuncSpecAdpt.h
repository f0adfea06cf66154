// The same for functional specifications.
#pragma once

#include "ZOREParentChildDescriptorFMAdpt.h"

class ZOREParentChildDescriptorFuncSpecAdpt : public ZOREParentChildDescriptorFMAdpt {};
