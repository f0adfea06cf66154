// The host's rule for names of copies.
#pragma once

#include "ZORISpecObject.h"

class ZORFormat;

// The name under which the copy of a feature is shown in the container: `name`, the name of its source, or
// the same with a number when another feature there has it already.
void FindAppropriateNameForNewInstance(ZORIContainer* container, const ZORFormat* format,
                                       const ZORUnicodeString& name, ZORUnicodeString& newName,
                                       ZORISpecObject* copy);
