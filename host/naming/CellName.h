// The name of any cell: a face by itself, an edge by its two faces, a vertex by its faces; with a number
// where these share several. Other cuts change these numbers: a name that is kept also tells the neighbours
// of its piece.
#pragma once

#include <vector>

#include "ZORFaceName.h"
#include "ZORGeometryLists.h"

class ZORBrpGraph;

struct CellName {
  int dimension = 2;
  std::vector<ZORFaceName> faces;  // in a fixed order
  int number = 0;                  // 0: the only one
  // Faces that border on this piece, and on no other one of its face or edge. With these, numbers don't
  // count.
  std::vector<ZORFaceName> neighbours = {};

  bool operator==(const CellName& other) const {
    return dimension == other.dimension && faces == other.faces && number == other.number;
  }

  // The same with all pieces of its faces.
  CellName WithAllPieces() const;
  // The same with neighbours, for a selection that is kept while cuts come and go.
  CellName WithNeighbours(ZORBody& body) const;

  // The name of the cell; without faces when it isn't part of the body, or its faces were never stored.
  static CellName Of(ZORCell& cell, ZORBody& body);
  // As a feature keeps it in its attributes "Dimension", "Faces", "Number" and "Neighbours".
  static CellName ReadFrom(ZORBaseUnknown* feature);
  void WriteTo(ZORBaseUnknown* feature) const;
  // Calls the function for each face name, its neighbours' included.
  template <class Handle>
  void ForEachFace(Handle&& handle) {
    for (ZORFaceName& face : faces) handle(face);
    for (ZORFaceName& face : neighbours) handle(face);
  }
  // The cells that the name means in a body: of a face or edge in pieces, those that border on one of its
  // neighbours. When what cut it has gone, it is whole again.
  std::vector<ZORCell_var> FindIn(ZORBody& body) const;
  // The same for a name of the document whose graph is `of`. Faces that the body lacks are looked for as
  // their placed copies, or as what they were copied from.
  std::vector<ZORCell_var> FollowInto(ZORBody& body, const ZORBrpGraph* of) const;
};
