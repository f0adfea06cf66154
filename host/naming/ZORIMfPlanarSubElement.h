// Marks a kept selection of a plane. The interface has no operations, and no feature of this host answers it.
#pragma once

#include "ZORInterface.h"

class ZORIMfPlanarSubElement : public ZORInterface<ZORIMfPlanarSubElement> {};
using ZORIMfPlanarSubElement_var = ZORHandle<ZORIMfPlanarSubElement>;
