// Keys of the attributes in which functional features keep their data: functional bodies, sets,
// specifications, results, imports, and what combining shapes are made of. There is one getter for each entry
// of TrevalonFeaturesKeys.def, such as GetKeyFunctionalSpecification_Activity. Where a feature's type varies,
// ask TrevalonKeysServices.
//
// The key is looked up at its first use and kept; until its catalog knows the attribute it is null. It is
// borrowed: nobody releases it.
#pragma once

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class ZORKeySetTrevalonFeatures {
 public:
#define KEY(Type, Attribute) static ZORISpecAttrKey* GetKey##Type##Attribute(ZORISpecAttrAccess* access);
#include "TrevalonFeaturesKeys.def"
#undef KEY
};
