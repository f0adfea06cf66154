// Kept selection that stands for others and is never duplicated. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfSuperBRep : public ZORInterface<ZORIMfSuperBRep> {};
using ZORIMfSuperBRep_var = ZORHandle<ZORIMfSuperBRep>;
