// Marks a kept selection of a face with all its pieces. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfFsur : public ZORInterface<ZORIMfFsur> {};
using ZORIMfFsur_var = ZORHandle<ZORIMfFsur>;
