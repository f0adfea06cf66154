// The host's rule for names of copies.
#pragma once

#include "ZORISpecObject.h"

class ZORFormat;

// Finds the name under which designers will see a copy or another new feature: `name` or, if that is taken,
// the same with a new number. See ZORFeatureContainer::MakeUniqueShownName.
void FindAppropriateNameForNewInstance(ZORIContainer* container, const ZORFormat* format,
                                       const ZORUnicodeString& name, ZORUnicodeString& newName,
                                       ZORISpecObject* copy);
