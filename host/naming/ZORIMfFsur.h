// Kind of a kept selection: a face with all its pieces. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfFsur : public ZORInterface<ZORIMfFsur> {};
using ZORIMfFsur_var = ZORHandle<ZORIMfFsur>;
