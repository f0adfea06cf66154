// Keys of the attributes of specifications made from a user-defined feature, and of their results. One getter
// for each attribute of each feature type, as in GetKeyUdfFunctionalSpecification_UdfName;
// TrevalonRepTemplateKeys.def lists them.
//
// The key is looked up at its first use and kept; until its catalog knows the attribute it is null. It is
// borrowed: nobody releases it.
#pragma once

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class ZORKeySetTrevalonRepTemplate {
 public:
#define KEY(Type, Attribute) static ZORISpecAttrKey* GetKey##Type##Attribute(ZORISpecAttrAccess* access);
#include "TrevalonRepTemplateKeys.def"
#undef KEY
};
