// What isn't a parent of a functional specification.
#pragma once

#include "ZOREParentChildDescriptorFMAdpt.h"

class ZOREParentChildDescriptorFuncSpecAdpt : public ZOREParentChildDescriptorFMAdpt {};
