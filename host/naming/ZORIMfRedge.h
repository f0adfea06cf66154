// Kind of a kept selection: one edge between two faces. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfRedge : public ZORInterface<ZORIMfRedge> {};
using ZORIMfRedge_var = ZORHandle<ZORIMfRedge>;
