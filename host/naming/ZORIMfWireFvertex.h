// Kind of a kept selection: a vertex of a wire. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfWireFvertex : public ZORInterface<ZORIMfWireFvertex> {};
using ZORIMfWireFvertex_var = ZORHandle<ZORIMfWireFvertex>;
