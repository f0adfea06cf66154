// Kind of the selection of a face; no operation.
#pragma once

#include "ZORInterface.h"

class ZORIRSur : public ZORInterface<ZORIRSur> {};
using ZORIRSur_var = ZORHandle<ZORIRSur>;
