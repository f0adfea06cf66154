// Finds which of many boxes may touch another one without a look at all of them: each lies in the cells of a
// grid that it reaches into. A small index has a single cell.
#pragma once

#include <algorithm>
#include <cmath>
#include <vector>

#include "Vector.h"

namespace modeler {

class BoxIndex {
 public:
  // `boxOf` gives the box of each number below `count`. Most of them lie in `around`.
  template <class BoxOf>
  BoxIndex(const Box& around, int count, BoxOf boxOf);

  // Numbers in ascending order, those that don't touch after all among them. Valid until the next call.
  const std::vector<int>& Near(const Box& box);

 private:
  struct Range {
    int low, high;
  };
  static constexpr int MostSides = 128, PerCell = 4;

  Range Along(int axis, const Box& box) const {
    const auto cell = [&](double place) {
      return static_cast<int>(std::clamp((place - m_start[axis]) * m_scale[axis], 0.0, m_sides - 1.0));
    };
    return {cell(At(box.low, m_axes[axis])), cell(At(box.high, m_axes[axis]))};
  }
  static double At(const Vector& v, int axis) { return axis == 0 ? v.x : axis == 1 ? v.y : v.z; }
  template <class Visit>
  void ForEachCell(const Box& box, Visit visit) {
    const Range rows = Along(0, box), columns = Along(1, box);
    for (int row = rows.low; row <= rows.high; ++row)
      for (int column = columns.low; column <= columns.high; ++column) visit(m_cells[row * m_sides + column]);
  }

  int m_sides;
  int m_axes[2];  // the two along which `around` is longest
  double m_start[2], m_scale[2];
  std::vector<std::vector<int>> m_cells;
  std::vector<int> m_found;
};

template <class BoxOf>
BoxIndex::BoxIndex(const Box& around, int count, BoxOf boxOf)
    : m_sides(std::clamp(static_cast<int>(std::sqrt(count / PerCell)), 1, MostSides)),
      m_cells(static_cast<std::size_t>(m_sides) * m_sides) {
  const Vector size = around.high - around.low;
  const int shortest = size.x <= size.y && size.x <= size.z ? 0 : size.y <= size.z ? 1 : 2;
  for (int i = 0, axis = 0; axis < 3; ++axis) {
    if (axis == shortest) continue;
    m_axes[i] = axis;
    m_start[i] = At(around.low, axis);
    m_scale[i++] = At(size, axis) > 0 ? m_sides / At(size, axis) : 0;
  }
  for (int number = 0; number < count; ++number)
    ForEachCell(boxOf(number), [number](std::vector<int>& cell) { cell.push_back(number); });
}

inline const std::vector<int>& BoxIndex::Near(const Box& box) {
  if (m_sides == 1) return m_cells.front();
  m_found.clear();
  ForEachCell(
      box, [this](const std::vector<int>& cell) { m_found.insert(m_found.end(), cell.begin(), cell.end()); });
  std::sort(m_found.begin(), m_found.end());
  m_found.erase(std::unique(m_found.begin(), m_found.end()), m_found.end());
  return m_found;
}

}  // namespace modeler
