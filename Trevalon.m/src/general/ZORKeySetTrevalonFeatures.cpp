#include "ZORKeySetTrevalonFeatures.h"

#include "ZORSpecAttrKeyServices.h"

#define KEY(Type, Attribute)                                                                        \
  ZORISpecAttrKey* ZORKeySetTrevalonFeatures::GetKey##Type##Attribute(ZORISpecAttrAccess* access) { \
    static constinit ZORSpecAttrKeyServices key{"TrevalonFeatures", #Type, #Attribute};             \
    return key.cachedKey ? key.cachedKey : key.Get(access);                                         \
  }
#include "TrevalonFeaturesKeys.def"
