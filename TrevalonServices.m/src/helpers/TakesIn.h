// A father may refuse a child without a word, or hand it on to the feature that should hold it: a functional
// body gives geometry to the tool of its result, a root functional set constraints to the part.
//
//   if (!TakesIn(father, child, [&](ZORIDescendants& children) { children.Append(child); })) ...
#pragma once

#include "Ancestors.h"
#include "PlaceInPart.h"
#include "ZOREDescendantsFMAdpt.h"

// Finds the feature that holds the child when it is put under the father: mostly the father itself. But a
// main set with result hands it on to its root set, and an adapter may hand it on to its work object. The
// next holder may hand it on again.
inline ZORISpecObject_var HolderFor(const ZORISpecObject_var& father, const ZORISpecObject_var& child) {
  ZORISpecObject_var next = HolderIn(father);
  if (next == father) {
    const ZORIDescendants_var descendants(father);
    auto* const adapter = dynamic_cast<ZOREDescendantsFMAdpt*>(descendants.Get());
    next = adapter ? adapter->GetWorkObject(child) : nullptr;
  }
  return next && !(next == father) ? HolderFor(next, child) : father;
}

// Makes the change, and tells whether the child lies where the father wants it. A child that lay there before
// counts, too. Host errors aren't caught.
template <class Change>
bool TakesIn(const ZORIDescendants_var& father, const ZORISpecObject_var& child, Change&& change) {
  const ZORISpecObject_var before = FatherOf(child);
  change(*father);
  const ZORISpecObject_var now = FatherOf(child);
  return now && (!(now == before) || now == HolderFor(father, child));
}
