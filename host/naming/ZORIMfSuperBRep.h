// Marks a kept selection that stands for others and is never duplicated. The interface has no operations, and
// no feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfSuperBRep : public ZORInterface<ZORIMfSuperBRep> {};
using ZORIMfSuperBRep_var = ZORHandle<ZORIMfSuperBRep>;
