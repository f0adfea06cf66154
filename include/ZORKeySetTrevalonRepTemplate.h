// Keys of the attributes of specifications that are user-defined features, and of their results. There is one
// getter for each entry of TrevalonRepTemplateKeys.def, such as GetKeyUdfFunctionalSpecification_UdfName.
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
