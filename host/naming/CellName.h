// The name of any cell: a face by itself, an edge by its two faces, a vertex by its faces; with a number
// where these share several.
#pragma once

#include <vector>

#include "ZORFaceName.h"
#include "ZORGeometryLists.h"

struct CellName {
  int dimension = 2;
  std::vector<ZORFaceName> faces;  // in a fixed order
  int number = 0;                  // 0: the only one

  bool operator==(const CellName&) const = default;

  // The same with all pieces of its faces.
  CellName WithAllPieces() const;

  // Without faces when the cell isn't part of the body, or its faces were never stored.
  static CellName Of(ZORCell& cell, ZORBody& body);
  // As a feature keeps it in its attributes "Dimension", "Faces" and "Number".
  static CellName ReadFrom(ZORBaseUnknown* feature);
  void WriteTo(ZORBaseUnknown* feature) const;
  // The cells that the name means in a body. Followed: also where its faces went or came from by placed
  // copies, if they aren't there themselves.
  std::vector<ZORCell_var> FindIn(ZORBody& body, bool follow) const;
};
