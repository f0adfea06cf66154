// Copy of one feature with its attributes and components.
#pragma once

#include "ZORISpecObject.h"

// Null on failure. An empty name gives an automatic one.
ZORISpecObject_var InstanciateForCopy(ZORISpecObject* feature, const ZORUnicodeString& name,
                                      ZORIContainer* container, const char* interfaceName, void* none);
