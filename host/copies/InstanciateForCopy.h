// Copy of one feature with its attributes and components.
#pragma once

#include "ZORISpecObject.h"

// Copies the feature into the container; null on failure. Without a name the copy gets an automatic one. The
// last two arguments aren't read.
ZORISpecObject_var InstanciateForCopy(ZORISpecObject* feature, const ZORUnicodeString& name,
                                      ZORIContainer* container, const char* interfaceName, void* none);
