// Whether a kept selection was picked by the designer. Then it has a name, by which it is found again. A
// selection of all edges between two groups of features has none.
#pragma once

#include "ZORIMfBRep.h"
#include "ZORNamingReference.h"

inline bool IsPicked(const ZORIMfBRep_var& selection) {
  ZORHandle<ZORNamingReference> label;
  if (selection) selection->GetLabel(label.Receive());
  return !!label;
}
