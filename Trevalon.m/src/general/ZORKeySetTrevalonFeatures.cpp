#include "ZORKeySetTrevalonFeatures.h"

#include "ZORSpecAttrKeyServices.h"

// Defines the function for each key in the list below. A key that was found is kept.
#define KEY(Type, Attribute)                                                                        \
  ZORISpecAttrKey* ZORKeySetTrevalonFeatures::GetKey##Type##Attribute(ZORISpecAttrAccess* access) { \
    static constinit ZORSpecAttrKeyServices key{"TrevalonFeatures", #Type, #Attribute};             \
    return key.cachedKey ? key.cachedKey : key.Get(access);                                         \
  }
#include "TrevalonFeaturesKeys.def"
