// Marks a kept selection of a face, usually of one piece of it. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfRsur : public ZORInterface<ZORIMfRsur> {};
using ZORIMfRsur_var = ZORHandle<ZORIMfRsur>;
