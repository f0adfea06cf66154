// Points close to each other lie in one cell of space, or in cells side by side. So a new point only has to
// be compared with those in a few cells.
#include "Numbers.h"

#include <bit>

namespace modeler {

namespace {

std::uint64_t MixBits(std::uint64_t bits) {
  bits *= 0x9E3779B97F4A7C15u;
  return bits ^ bits >> 32;
}

constexpr double CellSize = 0.01;  // far above any tolerance, far below the distance of most points

// Returns the hash value of the cell in which the point lies.
std::uint64_t CellAt(const Vector& p) {
  // This sum has no room for a fraction, so it is rounded to a whole number of cells.
  const auto countCells = [](double c) { return std::bit_cast<std::uint64_t>(c / CellSize + 0x1.8p52); };
  return MixBits(MixBits(MixBits(countCells(p.x)) + countCells(p.y)) + countCells(p.z));
}

}  // namespace

int PointNumbers::Find(const Vector& point) const {
  for (int i = FirstAt(CellAt(point)); i >= 0; i = m_seenPoints[i].next)
    if (m_seenPoints[i].point == point) return m_seenPoints[i].number;
  return -1;
}

// Returns the number of an equal point, else that of the nearest one in m_points within the tolerance, else
// -1. `isKnown` tells whether there is an equal one.
int PointNumbers::Nearest(const Vector& point, bool& isKnown) const {
  int nearestNumber = -1;
  double leastSquare = m_tolerance * m_tolerance;
  const auto lookInCell = [&](std::uint64_t cell) {
    for (int i = FirstAt(cell); i >= 0 && !isKnown; i = m_seenPoints[i].next) {
      const int number = m_seenPoints[i].number;
      isKnown = m_seenPoints[i].point == point;
      const double square = SquareLength(m_points[number] - point);
      // Of several points at the same distance, the one with the lowest number counts.
      if (!isKnown &&
          (square > leastSquare || (square == leastSquare && nearestNumber >= 0 && nearestNumber <= number)))
        continue;
      leastSquare = square;
      nearestNumber = number;
    }
  };
  // The points within the tolerance may lie in up to eight cells, but mostly lie in one.
  const Vector low = point - Vector{m_tolerance, m_tolerance, m_tolerance};
  const Vector high = point + Vector{m_tolerance, m_tolerance, m_tolerance};
  const std::uint64_t cell = CellAt(low);
  lookInCell(cell);
  if (CellAt(high) == cell) return nearestNumber;
  for (int corner = 1; corner < 8; ++corner)
    lookInCell(
        CellAt({corner & 1 ? high.x : low.x, corner & 2 ? high.y : low.y, corner & 4 ? high.z : low.z}));
  return nearestNumber;
}

int PointNumbers::NumberNear(const Vector& point) {
  bool isKnown = false;
  const int nearestNumber = Nearest(point, isKnown);
  if (nearestNumber < 0) return Append(point);
  if (isKnown) return nearestNumber;
  m_farthest = std::max(m_farthest, Distance(point, m_points[nearestNumber]));
  return Remember(point, nearestNumber);
}

int PointNumbers::NumberExact(const Vector& point) {
  const int knownNumber = Find(point);
  return knownNumber >= 0 ? knownNumber : Append(point);
}

int PointNumbers::Append(const Vector& point) {
  m_points.push_back(point + Vector{});  // turns -0 into 0
  return Remember(point, static_cast<int>(m_points.size()) - 1);
}

int PointNumbers::Remember(const Vector& point, int number) {
  if (m_seenPoints.size() >= m_cells.size()) Grow();
  int& firstInCell = m_cells[CellAt(point) & (m_cells.size() - 1)];
  m_seenPoints.push_back({point, number, firstInCell});
  firstInCell = static_cast<int>(m_seenPoints.size()) - 1;
  return number;
}

// Makes the hash table larger, and sorts all points into it again.
void PointNumbers::Grow() {
  m_cells.assign(std::max<std::size_t>(64, 4 * m_cells.size()), -1);
  for (int i = 0; i < static_cast<int>(m_seenPoints.size()); ++i) {
    int& firstInCell = m_cells[CellAt(m_seenPoints[i].point) & (m_cells.size() - 1)];
    m_seenPoints[i].next = firstInCell;
    firstInCell = i;
  }
}

}  // namespace modeler
