// Functional features in formulas and rules.
#pragma once

#include "ZORKeshInstanceAdapter.h"

class ZOREInstanceFMAdpt : public ZORKeshInstanceAdapter {};
