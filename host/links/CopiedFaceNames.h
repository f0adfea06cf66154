// The names by which a copied face (ZORMmrInterPartCopy) finds its source. The first one that is found
// counts. There may be several names when the face was pasted together with the block that it was copied
// from: the name on the new block stands before the one on the old block.
//
// All these names stand in the attributes that CellName::WriteTo writes, one after the other. Each name has
// the same number of neighbours, so that the names can be told apart again.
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
