// Kind of a kept selection: one piece of a face. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfRsur : public ZORInterface<ZORIMfRsur> {};
using ZORIMfRsur_var = ZORHandle<ZORIMfRsur>;
