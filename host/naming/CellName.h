// The name of a cell consists of the names of faces: of the face itself, or of those that meet in the edge or
// vertex. Where several cells share these faces, a number tells them apart. As other cuts change such
// numbers, a name that is kept also tells which faces are next to the cell.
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
  // FindIn goes by them, and ignores the numbers of pieces.
  std::vector<ZORFaceName> neighbours = {};

  bool operator==(const CellName& other) const {
    return dimension == other.dimension && faces == other.faces && number == other.number;
  }

  // The same name without numbers: it means all pieces of the cell.
  CellName WithAllPieces() const;
  // The same name for a selection that is kept while cuts come and go: with neighbours, if it means one of
  // several pieces.
  CellName WithNeighbours(ZORBody& body) const;

  // The name of the cell. It has no faces when the cell isn't part of the body, or lies on a face that has no
  // name yet.
  static CellName Of(ZORCell& cell, ZORBody& body);
  // Reads the name that a feature keeps in its attributes "Dimension", "Faces", "Number" and "Neighbours".
  static CellName ReadFrom(ZORBaseUnknown* feature);
  // Writes the name into these attributes.
  void WriteTo(ZORBaseUnknown* feature) const;
  // Calls the function for the name of each face, the neighbours included. It may change the names.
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
  // In place of faces that the body lacks, it takes their placed copies, or the faces that they were copied
  // from. When `of` is null, the name belongs to the body's graph, and only copies that were made anew take
  // the place of lacking faces. The neighbours in the name are ignored.
  std::vector<ZORCell_var> FollowInto(ZORBody& body, const ZORBrpGraph* of) const;
};
