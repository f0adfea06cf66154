// Finds edges by where they lie, when no name tells them.
#pragma once

#include <optional>
#include <vector>

#include "Modeler.h"

struct Line {
  modeler::Vector start, end;
};

// The piece of the edge that lies on the line, if there is one. It runs in the same direction as the line. If
// the edge runs the other way, its left and right faces change places.
std::optional<modeler::Edge> PieceOnLine(const modeler::Edge& edge, const Line& line);
// Finds such pieces of all edges in the body whose two faces form an angle.
std::vector<modeler::Edge> EdgesOnLine(const modeler::Body& body, const Line& line);
