// What takes an element along when a selection moves: the nearest in the selection that it lies in, or the
// element itself. Null when it stays.
#pragma once

#include "Ancestors.h"
#include "FeatureSet.h"

inline ZORISpecObject_var MoverOf(ZORISpecObject_var element, const FeatureSet& selection) {
  while (element && !selection.Has(element)) element = FatherOf(element);
  return element;
}
