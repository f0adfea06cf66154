// Marks a kept selection of one edge between two faces. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfRedge : public ZORInterface<ZORIMfRedge> {};
using ZORIMfRedge_var = ZORHandle<ZORIMfRedge>;
