// Whether a kept selection has a name, by which the picked face, edge or vertex is found again. A selection
// of all edges between two groups of features has none.
#pragma once

#include "ZORIMfBRep.h"
#include "ZORNamingReference.h"

inline bool IsPicked(const ZORIMfBRep_var& selection) {
  ZORHandle<ZORNamingReference> label;
  if (selection) selection->GetLabel(label.Receive());
  return !!label;
}
