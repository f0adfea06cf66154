// Whether a kept selection was picked: it has a name then, by which it is found. A selection of all edges
// between two groups of features has none.
#pragma once

#include "ZORIMfBRep.h"
#include "ZORNamingReference.h"

inline bool IsPicked(const ZORIMfBRep_var& selection) {
  ZORHandle<ZORNamingReference> label;
  if (selection) selection->GetLabel(label.Receive());
  return !!label;
}
