// Functional features in formulas and rules, which find their attributes and the user's parameters by name.
#pragma once

#include "ZORKeshInstanceAdapter.h"

class ZOREInstanceFMAdpt : public ZORKeshInstanceAdapter {};
