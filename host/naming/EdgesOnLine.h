// Edges that are known by where they lie, when no name tells them.
#pragma once

#include <optional>
#include <vector>

#include "Modeler.h"

struct Line {
  modeler::Vector start, end;
};

// What of the edge lies on the line. It runs the same way, with its faces on the same sides.
std::optional<modeler::Edge> PieceOnLine(const modeler::Edge& edge, const Line& line);
// The same for all edges between faces that form an angle.
std::vector<modeler::Edge> EdgesOnLine(const modeler::Body& body, const Line& line);
