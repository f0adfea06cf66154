// The name of a cell: a face by itself, an edge by its two faces, a vertex by its faces. Where several cells
// share these faces, a number tells them apart. As other cuts change such numbers, a name that is kept also
// tells which faces are next to the cell.
#pragma once

#include <vector>

#include "ZORFaceName.h"
#include "ZORGeometryLists.h"

class ZORBrpGraph;

struct CellName {
  int dimension = 2;               // 2 a face, 1 an edge, 0 a vertex
  std::vector<ZORFaceName> faces;  // in a fixed order
  int number = 0;                  // among cells that share the faces; 0: the only one, or all of them
  // Faces that border on this piece of a face or edge, and on none of its other pieces. When there are any,
  // the numbers of pieces don't count.
  std::vector<ZORFaceName> neighbours = {};

  bool operator==(const CellName& other) const {
    return dimension == other.dimension && faces == other.faces && number == other.number;
  }

  // The same name without numbers: it means all pieces of the cell.
  CellName WithAllPieces() const;
  // The same name with neighbours, for a selection that is kept while cuts come and go.
  CellName WithNeighbours(ZORBody& body) const;

  // The name of the cell; without faces when it isn't part of the body, or its faces were never stored.
  static CellName Of(ZORCell& cell, ZORBody& body);
  // Reads the name that a feature keeps in its attributes "Dimension", "Faces", "Number" and "Neighbours".
  static CellName ReadFrom(ZORBaseUnknown* feature);
  // Writes the name into these attributes.
  void WriteTo(ZORBaseUnknown* feature) const;
  // Calls the function for each face name, its neighbours' included.
  template <class Handle>
  void ForEachFace(Handle&& handle) {
    for (ZORFaceName& face : faces) handle(face);
    for (ZORFaceName& face : neighbours) handle(face);
  }
  // Finds the cells that the name means in a body. Of a face or edge that is in pieces, these are the pieces
  // that border on one of the neighbours. When the cut that made the pieces is gone, the whole cell is meant
  // again.
  std::vector<ZORCell_var> FindIn(ZORBody& body) const;
  // Finds the cells in a body that may lie in another document: `of` is the graph to which the name belongs.
  // Faces that the body lacks are looked for as their placed copies, or as what they were copied from. The
  // neighbours in the name don't count.
  std::vector<ZORCell_var> FollowInto(ZORBody& body, const ZORBrpGraph* of) const;
};
