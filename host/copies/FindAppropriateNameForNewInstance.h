// The host's rule for names of copies.
#pragma once

#include "ZORISpecObject.h"

class ZORFormat;

// Finds the name under which the container will show a copy. `name` is that of its source. It gets a new
// number if another feature in the container is shown under it.
void FindAppropriateNameForNewInstance(ZORIContainer* container, const ZORFormat* format,
                                       const ZORUnicodeString& name, ZORUnicodeString& newName,
                                       ZORISpecObject* copy);
