// Kind of a kept selection: a vertex between faces. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfFvertex : public ZORInterface<ZORIMfFvertex> {};
using ZORIMfFvertex_var = ZORHandle<ZORIMfFvertex>;
