// Finds values of a functional feature by name, for formulas and rules: in the parameters that the user put
// under the feature, and in the attributes of the type that a derived class gives in Type.
#pragma once

#include "ZORKeshInstanceAdapter.h"

class ZOREInstanceFMAdpt : public ZORKeshInstanceAdapter {};
