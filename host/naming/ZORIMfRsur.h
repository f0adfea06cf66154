// Marks a kept selection of one piece of a face. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfRsur : public ZORInterface<ZORIMfRsur> {};
using ZORIMfRsur_var = ZORHandle<ZORIMfRsur>;
