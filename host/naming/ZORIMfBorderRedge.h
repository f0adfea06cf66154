// Kind of a kept selection: an edge at the border of a sheet. No operation.
#pragma once

#include "ZORInterface.h"

class ZORIMfBorderRedge : public ZORInterface<ZORIMfBorderRedge> {};
using ZORIMfBorderRedge_var = ZORHandle<ZORIMfBorderRedge>;
