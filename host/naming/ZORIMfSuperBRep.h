// Marks a kept selection that TrevalonBRepServices::DuplicateBRep can't copy. The interface has no
// operations, and no feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfSuperBRep : public ZORInterface<ZORIMfSuperBRep> {};
using ZORIMfSuperBRep_var = ZORHandle<ZORIMfSuperBRep>;
