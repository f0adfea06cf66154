// Kind of a kept selection: a lump or sheet. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfDomain : public ZORInterface<ZORIMfDomain> {};
using ZORIMfDomain_var = ZORHandle<ZORIMfDomain>;
