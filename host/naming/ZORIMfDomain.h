// Marks a kept selection of a lump or sheet. The interface has no operations, and no feature of this host
// answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfDomain : public ZORInterface<ZORIMfDomain> {};
using ZORIMfDomain_var = ZORHandle<ZORIMfDomain>;
