// Tells what isn't a parent of a functional specification: combining shapes and what lies in them.
#pragma once

#include "ZOREParentChildDescriptorFMAdpt.h"

class ZOREParentChildDescriptorFuncSpecAdpt : public ZOREParentChildDescriptorFMAdpt {};
