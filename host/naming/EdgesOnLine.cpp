/*
 * Compares edges with a line in space and cuts out the stretch that both share. EdgesOnLine first
 * narrows the body's edges down with a box, then drops those that are not sharp, and leaves the
 * exact test to PieceOnLine.
 */
#include "EdgesOnLine.h"

#include <algorithm>
#include <cmath>

using modeler::Vector;

std::optional<modeler::Edge> PieceOnLine(const modeler::Edge& edge, const Line& line) {
  const Vector start = edge.start, edgeVector = edge.end - start;
  const double length = std::sqrt(Dot(edgeVector, edgeVector));
  // How far from the start of the edge the line begins and ends, measured along the edge.
  const double first = Dot(line.start - start, edgeVector) / length,
               last = Dot(line.end - start, edgeVector) / length;
  const auto [from, to] = std::minmax(first, last);
  const auto isOff = [&](const Vector& point) {
    // The length of this vector is the distance of the point from the endless line through the
    // edge. Squares are compared below, which saves a root.
    const Vector across = Cross(point - start, edgeVector) / length;
    return Dot(across, across) > modeler::Tolerance * modeler::Tolerance;
  };
  if (isOff(line.start) || isOff(line.end)) return std::nullopt;
  // For an edge of length 10 and a line that runs from 12 back to 4, the shared stretch is 10 - 4
  // = 6. The piece then runs from 10 to 4, with its faces swapped. A line that only touches the
  // end of the edge shares 0 and gives nothing.
  if (std::min(to, length) - std::max(from, 0.0) <= modeler::Tolerance) return std::nullopt;

  modeler::Edge piece = edge;
  // An end within the tolerance keeps the edge's own point, so that no tiny offset creeps in.
  if (from > modeler::Tolerance) piece.start = start + edgeVector * (from / length);
  if (to < length - modeler::Tolerance) piece.end = start + edgeVector * (to / length);
  if (first < last) return piece;
  return modeler::Edge{piece.end, piece.start, piece.right, piece.left};
}

std::vector<modeler::Edge> EdgesOnLine(const modeler::Body& body, const Line& line) {
  std::vector<modeler::Edge> pieces;
  const modeler::Box boxAroundLine = Grown(BoxOf(line.start, line.end), 2 * modeler::Tolerance);
  for (const modeler::Edge& edge : modeler::EdgesIn(body, boxAroundLine)) {
    const bool isSharp = edge.right && Dot(edge.left->normal, edge.right->normal) < 1 - modeler::Tolerance;
    const auto piece = isSharp ? PieceOnLine(edge, line) : std::nullopt;
    if (piece) pieces.push_back(*piece);
  }
  return pieces;
}
