// The name of a cell consists of the names of faces: of the face itself, or of those that meet in the edge or
// vertex. Where several cells share these faces, a number tells them apart. This number may change when a cut
// is added or removed. So a name that is kept also lists faces next to the cell, if these tell it apart.
#pragma once

#include <vector>

#include "ZORFaceName.h"
#include "ZORGeometryLists.h"

class ZORBrpGraph;

struct CellName {
  int dimension = 2;               // 2 a face, 1 an edge, 0 a vertex
  std::vector<ZORFaceName> faces;  // sorted when `Of` makes the name
  int number = 0;                  // which of the cells between these faces, from 1; 0: the only one, or all
  // When a cut has made several pieces of a face or edge: the faces that border on the piece that is meant,
  // and on no other piece. With such faces, FindIn ignores the numbers of pieces.
  std::vector<ZORFaceName> neighbours = {};

  bool operator==(const CellName& other) const {
    return dimension == other.dimension && faces == other.faces && number == other.number;
  }

  // The same name without numbers and neighbours: it means all pieces of the cell.
  CellName WithAllPieces() const;
  // The same name for a selection that is kept while cuts come and go. If the name means one of several
  // pieces, it gets the neighbours that tell this piece apart.
  CellName WithNeighbours(ZORBody& body) const;

  // The name of the cell. `faces` is empty when the body lacks one of the cell's faces, or when one of them
  // has no name yet. A face counts as part of the body even if its holes have changed.
  static CellName Of(ZORCell& cell, ZORBody& body);
  // Reads the name that a feature keeps in its attributes "Dimension", "Faces", "Number" and "Neighbours".
  static CellName ReadFrom(ZORBaseUnknown* feature);
  // Writes the name into these attributes.
  void WriteTo(ZORBaseUnknown* feature) const;
  // Calls the function for the name of each face, the neighbours included. The function may change the names.
  template <class Handle>
  void ForEachFace(Handle&& handle) {
    for (ZORFaceName& face : faces) handle(face);
    for (ZORFaceName& face : neighbours) handle(face);
  }
  // Finds the cells that the name means in a body. A name with neighbours means the pieces that border on one
  // of them or, when the cut that made the pieces is gone, the whole face or edge. Without neighbours, the
  // numbers decide.
  std::vector<ZORCell_var> FindIn(ZORBody& body) const;
  // Finds the cells in a body that may lie in another document: `of` is the graph to which the name belongs.
  // In place of faces that the body lacks, it takes their copies, or the faces that they were copied from.
  // When `of` is null, the name belongs to the body's graph. Then only a lost copy is replaced, by the copy
  // that an import has made anew. The neighbours in the name are ignored.
  std::vector<ZORCell_var> FollowInto(ZORBody& body, const ZORBrpGraph* of) const;
};
