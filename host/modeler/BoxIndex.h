// Finds those of many boxes that touch a given one, without looking at each. Space is divided into a grid of
// cells, and each cell lists the boxes that reach into it. A crowded cell, as at a grille in a large plate,
// gets a grid of its own. Boxes that reach into many cells are always looked at, and so are all boxes when
// there are few.
//
// To save memory, boxes are stored with less precision, a little too large. So a box that only almost touches
// may be found, too.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <map>
#include <memory>

#include "Lists.h"
#include "Vector.h"

namespace modeler {

class BoxIndex {
 public:
  // `boxOf` gives the box of each number below `count`. Most of them should lie in `space`. `isOfCell` is
  // set for the grid of a crowded cell.
  template <class BoxOf>
  BoxIndex(const Box& space, int count, BoxOf boxOf, bool isOfCell = false);

  // Calls the test with the numbers of the boxes that touch this one, until it holds for one. Tells whether
  // it did.
  template <class Test>
  bool Any(const Box& box, Test test) const;
  template <class Visit>
  void ForEach(const Box& box, Visit visit) const {
    Any(box, [&](int number) { return visit(number), false; });
  }

 private:
  struct Cells {  // the cells that a box reaches into
    std::uint8_t lowRow, highRow, lowColumn, highColumn;
    int Count() const { return (highRow - lowRow + 1) * (highColumn - lowColumn + 1); }
  };
  struct SmallBox {
    explicit SmallBox(const Box& box)
        : low{Below(box.low.x), Below(box.low.y), Below(box.low.z)},
          high{-Below(-box.high.x), -Below(-box.high.y), -Below(-box.high.z)} {}
    static float Below(double value) { return static_cast<float>(value - std::abs(value) * 0x1p-23); }
    bool Touches(const SmallBox& other) const {
      return low[0] <= other.high[0] && other.low[0] <= high[0] && low[1] <= other.high[1] &&
             other.low[1] <= high[1] && low[2] <= other.high[2] && other.low[2] <= high[2];
    }
    Box ToBox() const { return {{low[0], low[1], low[2]}, {high[0], high[1], high[2]}}; }
    float low[3], high[3];
  };
  struct Item {
    SmallBox box;
    Cells cells;
  };
  static constexpr int Few = 16, PerCell = 2, MostSides = 256, MostCells = 16, MostInCell = 64;

  std::uint8_t Cell(int side, const Vector& v) const {
    return static_cast<std::uint8_t>(
        std::clamp((v.*m_axes[side] - m_start[side]) * m_scale[side], 0.0, m_sides[side] - 1.0));
  }
  Cells CellsOf(const Box& box) const {
    return {Cell(0, box.low), Cell(0, box.high), Cell(1, box.low), Cell(1, box.high)};
  }
  bool IsGrid() const { return m_items.size() > Few; }
  template <class BoxOf>
  void ChooseCells(const Box& space, int count, BoxOf boxOf);
  void SortIntoCells(bool isOfCell);
  std::span<const int> Near(const Box& box, int cell, std::vector<int>& buffer) const;

  int m_sides[2];             // cells along each axis
  double Vector::*m_axes[2];  // the two along which `space` is longest
  double m_start[2], m_scale[2];
  std::vector<Item> m_items;
  std::vector<int> m_large;  // boxes that reach into many cells
  Lists<int> m_cells;        // for each cell, the other boxes that reach into it
  // The grids of crowded cells. They number the boxes by their place in the list of the cell.
  std::map<int, std::unique_ptr<BoxIndex>> m_crowds;
};

template <class BoxOf>
BoxIndex::BoxIndex(const Box& space, int count, BoxOf boxOf, bool isOfCell) {
  m_items.reserve(count);
  if (count > Few) ChooseCells(space, count, boxOf);
  for (int number = 0; number < count; ++number) {
    const Box box = boxOf(number);
    m_items.push_back({SmallBox(box), count > Few ? CellsOf(box) : Cells{}});
  }
  if (IsGrid()) SortIntoCells(isOfCell);
}

// Chooses the two axes of the grid, and how many cells there are along each. The cells are about square, but
// longer in the direction in which the boxes are longer on average.
template <class BoxOf>
void BoxIndex::ChooseCells(const Box& space, int count, BoxOf boxOf) {
  const Vector size = space.high - space.low;
  const auto shortest = size.x <= size.y && size.x <= size.z ? &Vector::x
                        : size.y <= size.z                   ? &Vector::y
                                                             : &Vector::z;
  int side = 0;
  for (const auto axis : {&Vector::x, &Vector::y, &Vector::z}) {
    if (axis == shortest) continue;
    m_axes[side] = axis;
    m_start[side++] = space.low.*axis;
  }
  const double lengths[] = {std::max(size.*m_axes[0], 1e-3), std::max(size.*m_axes[1], 1e-3)};
  const double square = std::sqrt(lengths[0] * lengths[1] * PerCell / count);
  // A square cell plus the average box. Only its proportions count.
  Vector cell{square, square, square};
  for (int number = 0; number < count; ++number) {
    const Box box = boxOf(number);
    cell += (box.high - box.low) / count;
  }
  for (side = 0; side < 2; ++side) {
    const double wantedCells = std::sqrt(count / PerCell * lengths[side] / lengths[1 - side] *
                                         (cell.*m_axes[1 - side]) / (cell.*m_axes[side]));
    m_sides[side] = static_cast<int>(std::clamp(wantedCells, 1.0, double{MostSides}));
    m_scale[side] = m_sides[side] / lengths[side];
  }
}

inline void BoxIndex::SortIntoCells(bool isOfCell) {
  Lists<int> cellsOf;
  for (int number = 0; number < static_cast<int>(m_items.size()); ++number) {
    const Cells& cells = m_items[number].cells;
    if (cells.Count() > MostCells)
      m_large.push_back(number);
    else
      for (int row = cells.lowRow; row <= cells.highRow; ++row)
        for (int column = cells.lowColumn; column <= cells.highColumn; ++column)
          cellsOf.Add(row * m_sides[1] + column);
    cellsOf.Close();
  }
  m_cells = InvertLists(cellsOf, m_sides[0] * m_sides[1], [](int cell) { return cell; });
  // A crowded cell is divided only once: boxes that lie on each other would crowd smaller cells, too.
  if (isOfCell) return;
  for (int cell = 0; cell < m_sides[0] * m_sides[1]; ++cell) {
    const std::span<const int> numbers = m_cells[cell];
    if (numbers.size() <= MostInCell) continue;
    const auto boxOf = [&](int place) { return m_items[numbers[place]].box.ToBox(); };
    const int count = static_cast<int>(numbers.size());
    Box space;
    for (int place = 0; place < count; ++place) space.Add(boxOf(place));
    m_crowds[cell] = std::make_unique<BoxIndex>(space, count, boxOf, true);
  }
}

// Returns the numbers of the boxes in a cell that may touch this one. `buffer` is room for them.
inline std::span<const int> BoxIndex::Near(const Box& box, int cell, std::vector<int>& buffer) const {
  const auto crowd = m_crowds.find(cell);
  if (crowd == m_crowds.end()) return m_cells[cell];
  buffer.clear();
  crowd->second->ForEach(box, [&](int place) { buffer.push_back(m_cells[cell][place]); });
  return buffer;
}

template <class Test>
bool BoxIndex::Any(const Box& box, Test test) const {
  const SmallBox small(box);
  const auto passes = [&](int number) { return small.Touches(m_items[number].box) && test(number); };
  if (!IsGrid()) {
    for (int number = 0; number < static_cast<int>(m_items.size()); ++number)
      if (passes(number)) return true;
    return false;
  }
  if (std::any_of(m_large.begin(), m_large.end(), passes)) return true;
  const Cells cells = CellsOf(box);
  std::vector<int> buffer;
  for (int row = cells.lowRow; row <= cells.highRow; ++row)
    for (int column = cells.lowColumn; column <= cells.highColumn; ++column)
      for (const int number : Near(box, row * m_sides[1] + column, buffer)) {
        // Two boxes may share several cells. The test is called only in the first of these.
        const Cells& itemCells = m_items[number].cells;
        const bool isFirst = row == std::max(cells.lowRow, itemCells.lowRow) &&
                             column == std::max(cells.lowColumn, itemCells.lowColumn);
        if (isFirst && passes(number)) return true;
      }
  return false;
}

}  // namespace modeler
