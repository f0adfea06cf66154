// What isn't a parent of a functional specification: combining shapes, as for all functional elements.
#pragma once

#include "ZOREParentChildDescriptorFMAdpt.h"

class ZOREParentChildDescriptorFuncSpecAdpt : public ZOREParentChildDescriptorFMAdpt {};
