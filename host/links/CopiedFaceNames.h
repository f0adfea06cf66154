// The names by which a copied face (ZORMmrInterPartCopy) finds its source, in the order in which they are
// tried. There are several when the face was pasted together with the block that it was copied from: the
// first one means the face of the new block, the others count while the solid doesn't have that face.
//
// All names are kept in one row, in the attributes where other features keep a single name. Each name has the
// same number of neighbours.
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
