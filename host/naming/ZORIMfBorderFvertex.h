// Kind of a kept selection: a vertex at the border of a sheet. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfBorderFvertex : public ZORInterface<ZORIMfBorderFvertex> {};
using ZORIMfBorderFvertex_var = ZORHandle<ZORIMfBorderFvertex>;
