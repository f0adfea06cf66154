// Marks a kept selection of a vertex. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfFvertex : public ZORInterface<ZORIMfFvertex> {};
using ZORIMfFvertex_var = ZORHandle<ZORIMfFvertex>;
