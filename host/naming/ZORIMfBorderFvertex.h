// Marks a kept selection of a vertex at the border of a sheet. The interface has no operations, and no
// feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfBorderFvertex : public ZORInterface<ZORIMfBorderFvertex> {};
using ZORIMfBorderFvertex_var = ZORHandle<ZORIMfBorderFvertex>;
