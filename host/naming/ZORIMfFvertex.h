// Marks a kept selection of a vertex.
#pragma once

#include "ZORInterface.h"

class ZORIMfFvertex : public ZORInterface<ZORIMfFvertex> {};
using ZORIMfFvertex_var = ZORHandle<ZORIMfFvertex>;
