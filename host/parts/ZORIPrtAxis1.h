// Marks axes.
#pragma once

#include "ZORInterface.h"

// Has no operations: having the interface is the whole answer.
class ZORIPrtAxis1 : public ZORInterface<ZORIPrtAxis1> {};

using ZORIPrtAxis1_var = ZORHandle<ZORIPrtAxis1>;
