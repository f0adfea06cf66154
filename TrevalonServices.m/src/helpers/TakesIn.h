// Puts a child under a father, and tells whether the father took it. A father may refuse it without any
// error, or hand it on to the feature that should hold it: a root functional set hands constraints on to the
// part.
//
//   if (!TakesIn(father, child, [&](ZORIDescendants& children) { children.Append(child); })) ...
#pragma once

#include "Ancestors.h"
#include "PlaceInPart.h"
#include "ZOREDescendantsFMAdpt.h"

// Finds the feature that holds the child when it is put under the father: mostly the father itself. But a
// main set with result hands the child on to its root set, and other fathers may hand on what doesn't belong
// under them, as GetWorkObject tells. The next holder may hand it on again.
inline ZORISpecObject_var HolderFor(const ZORISpecObject_var& father, const ZORISpecObject_var& child) {
  ZORISpecObject_var next = HolderIn(father);
  if (next == father) {
    const ZORIDescendants_var descendants(father);
    auto* const adapter = dynamic_cast<ZOREDescendantsFMAdpt*>(descendants.Get());
    next = adapter ? adapter->GetWorkObject(child) : nullptr;
  }
  return next && !(next == father) ? HolderFor(next, child) : father;
}

// Calls `change`, which puts the child under the father. True when the child has another father afterwards,
// or when it was in the right place before. Host errors aren't caught.
template <class Change>
bool TakesIn(const ZORIDescendants_var& father, const ZORISpecObject_var& child, Change&& change) {
  const ZORISpecObject_var before = FatherOf(child);
  change(*father);
  const ZORISpecObject_var now = FatherOf(child);
  return now && (!(now == before) || now == HolderFor(father, child));
}
