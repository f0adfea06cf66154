// Finds what takes an element along when a selection moves: the element itself if it is selected, else the
// nearest selected one around it. Null when it stays.
#pragma once

#include "Ancestors.h"
#include "FeatureSet.h"

inline ZORISpecObject_var MoverOf(ZORISpecObject_var element, const FeatureSet& selection) {
  while (element && !selection.Has(element)) element = FatherOf(element);
  return element;
}
