// Elements that the constraint solver moves as one.
#pragma once

#include "ZORInterface.h"

class ZORIMoveFamily : public ZORInterface<ZORIMoveFamily> {};

using ZORIMoveFamily_var = ZORHandle<ZORIMoveFamily>;
