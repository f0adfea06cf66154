// The names of a copied face, in the order in which it is looked for. There are several when it was copied
// with its block: that on the new block comes first, the others count while the solid doesn't have it.
//
// They stand in a row where other features keep one name. Each has as many neighbours.
#pragma once

#include <iterator>
#include <utility>
#include <vector>

#include "CellName.h"

inline std::vector<CellName> ReadCopiedFaceNames(ZORBaseUnknown* copy) {
  const CellName row = CellName::ReadFrom(copy);
  std::vector<CellName> names;
  auto next = row.neighbours.begin();
  for (const ZORFaceName& face : row.faces) {
    const auto first = std::exchange(next, next + std::ssize(row.neighbours) / std::ssize(row.faces));
    names.push_back({row.dimension, {face}, row.number, {first, next}});
  }
  return names;
}

inline void WriteCopiedFaceNames(const std::vector<CellName>& names, ZORBaseUnknown* copy) {
  CellName row;
  for (const CellName& name : names) {
    row.faces.insert(row.faces.end(), name.faces.begin(), name.faces.end());
    row.neighbours.insert(row.neighbours.end(), name.neighbours.begin(), name.neighbours.end());
  }
  row.WriteTo(copy);
}
