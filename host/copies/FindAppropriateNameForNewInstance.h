// The host's rule for names of copies.
#pragma once

#include "ZORISpecObject.h"

class ZORFormat;

// The name under which the copy of a feature so called is shown in the container: the same, or with a number
// when another feature there bears it.
void FindAppropriateNameForNewInstance(ZORIContainer* container, const ZORFormat* format,
                                       const ZORUnicodeString& name, ZORUnicodeString& newName,
                                       ZORISpecObject* copy);
