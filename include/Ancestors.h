// The way up the tree of features:
//
//   for (ZORISpecObject_var father = FatherOf(feature); father; father = FatherOf(father)) ...
//   const ZORICFS_var cfs = AncestorOf<ZORICFS>(contribution);
#pragma once

#include "ZORISpecObject.h"

// The father of the feature. Null for a root, and for an object that is no feature.
inline ZORISpecObject_var FatherOf(const ZORISpecObject_var& feature) {
  ZORISpecObject_var father;
  if (feature) feature->GetFather(father.Receive());
  return father;
}

// The nearest ancestor that answers the interface; the feature itself doesn't count.
template <class Interface>
ZORHandle<Interface> AncestorOf(const ZORISpecObject_var& feature) {
  for (ZORISpecObject_var father = FatherOf(feature); father; father = FatherOf(father)) {
    if (ZORHandle<Interface> answer(father); answer) return answer;
  }
  return nullptr;
}
