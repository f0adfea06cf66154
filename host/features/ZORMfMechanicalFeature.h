// The host's class for making and updating features, and for their place in the part. Libraries derive from
// it, and call its operations by their qualified names. It serves every feature whose type and supertypes
// have no class of their own for these operations.
#pragma once

#include "ZORIMechanicalFeature.h"
#include "ZORSpecObjectExt.h"

class ZORMfMechanicalFeature
    : public ZORExtension<ZORMfMechanicalFeature, ZORSpecObjectExt, ZORIMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORSpecObjectExt::MetaObject, {"MechanicalFeature"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag = 0) override;
  int Update(ZORBaseUnknown_var context) override;

  HRESULT GetMechanicalFather(ZORISpecObject*& father) override;
  HRESULT ChangeMechanicalFather(ZORBaseUnknown* newFather) override;
  HRESULT InsertAfter(ZORISpecObject* previous) override;
};
