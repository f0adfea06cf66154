// Marks a kept selection of an edge at the border of a sheet. The interface has no operations.
#pragma once

#include "ZORInterface.h"

class ZORIMfBorderRedge : public ZORInterface<ZORIMfBorderRedge> {};
using ZORIMfBorderRedge_var = ZORHandle<ZORIMfBorderRedge>;
