/*
 * Expands the key list into one getter per attribute, each with a static key object whose Get runs
 * only while cachedKey is null.
 */
#include "ZORKeySetTrevalonRepTemplate.h"

#include "ZORSpecAttrKeyServices.h"

#define KEY(Type, Attribute)                                                                           \
  ZORISpecAttrKey* ZORKeySetTrevalonRepTemplate::GetKey##Type##Attribute(ZORISpecAttrAccess* access) { \
    static constinit ZORSpecAttrKeyServices key{"TrevalonRepTemplate", #Type, #Attribute};             \
    return key.cachedKey ? key.cachedKey : key.Get(access);                                            \
  }
#include "TrevalonRepTemplateKeys.def"
