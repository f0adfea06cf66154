// Kind of a kept selection: a plane. No operation; no host feature is one.
#pragma once

#include "ZORInterface.h"

class ZORIMfPlanarSubElement : public ZORInterface<ZORIMfPlanarSubElement> {};
using ZORIMfPlanarSubElement_var = ZORHandle<ZORIMfPlanarSubElement>;
