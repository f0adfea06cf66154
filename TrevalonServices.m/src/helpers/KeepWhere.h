// Leaves in a list only the entries that a condition holds for, in their order.
//
//   KeepWhere(features, [&](const ZORBaseUnknown_var& feature) { return !removed.Has(feature); });
#pragma once

#include <utility>

template <class List, class Condition>
void KeepWhere(List& list, Condition&& condition) {
  List kept;
  for (auto& entry : list) {
    if (condition(entry)) kept.Append(entry);
  }
  list = std::move(kept);
}
