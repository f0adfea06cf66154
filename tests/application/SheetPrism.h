// A surfacic specification: besides its own body, a face, it has a result, which is the same solid that a
// block gives.
#pragma once

#include "DesignedPart.h"

ZORISpecObject_var AddSheetPrism(DesignedPart& part, const char* name, const Triple& size,
                                 const Triple& corner, const char* operand = operand::Added,
                                 const ZORISpecObject_var& father = {});
