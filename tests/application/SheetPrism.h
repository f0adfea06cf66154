// A surfacic specification. Its own body is a face; its result is the solid that a block of the same size
// gives.
#pragma once

#include "DesignedPart.h"

ZORISpecObject_var AddSheetPrism(DesignedPart& part, const char* name, const Triple& size,
                                 const Triple& corner, const char* operand = operand::Added,
                                 const ZORISpecObject_var& father = {});
