// Marks the selection of a face. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIRSur : public ZORInterface<ZORIRSur> {};
using ZORIRSur_var = ZORHandle<ZORIRSur>;
