// Kind of a kept selection: an edge of a wire. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfWireRedge : public ZORInterface<ZORIMfWireRedge> {};
using ZORIMfWireRedge_var = ZORHandle<ZORIMfWireRedge>;
