// Finds edges by where they lie, not by their names.
#pragma once

#include <optional>
#include <vector>

#include "Modeler.h"

struct Line {
  modeler::Vector start, end;
};

// The piece of the edge that lies on the line, if there is one. The piece runs in the same direction as the
// line. If the edge runs the other way, its left face is the right one of the piece.
std::optional<modeler::Edge> PieceOnLine(const modeler::Edge& edge, const Line& line);
// Lists the pieces of the body's edges that lie on the line. Left out are edges with only one face, and those
// between faces that look in the same direction.
std::vector<modeler::Edge> EdgesOnLine(const modeler::Body& body, const Line& line);
