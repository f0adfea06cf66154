// Lets the host make and update functional sets, put them elsewhere in the tree, and remove elements from
// them. The class for root functional sets derives from this class.
#pragma once

#include "ZORMfMechanicalFeature.h"

class ZORESpecObjectFuncSet : public ZORExtension<ZORESpecObjectFuncSet, ZORMfMechanicalFeature> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfMechanicalFeature::MetaObject, {"FunctionalSet"}};

  ZORISpecObject* Instanciate(const ZORUnicodeString& name, const ZORIContainer_var& container,
                              unsigned char flag) override;
  // Puts the set under another father. Refuses a move between lists of ordered children (`_FtrList`) unless
  // the new father is a functional set.
  int ChangeFather(const ZORUnicodeString& attribute, const ZORISpecObject_var& newFather,
                   const ZORUnicodeString& newAttribute) override;
  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override;
  int Update(ZORBaseUnknown_var context) override;
};
