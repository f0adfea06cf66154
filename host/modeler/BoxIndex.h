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
  // `boxOf` gives the box of each number below `count`. Most of them should lie in `space`. `isOfCell` tells
  // that this is the grid of a crowded cell: its own cells are never divided again.
  template <class BoxOf>
  BoxIndex(const Box& space, int count, BoxOf boxOf, bool isOfCell = false);

  // Calls the test with the number of each box that touches this one, until the test holds. Tells whether it
  // held for any.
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
    // Rounds down, so that nothing of the box gets lost.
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
  static constexpr int Few = 16;             // up to so many boxes need no grid
  static constexpr int PerCell = 2;          // how many boxes a cell should have on average
  static constexpr int MostAlongAxis = 256;  // cells along one axis of the grid
  static constexpr int MostCells = 16;       // a box that reaches into more cells is always looked at
  static constexpr int MostInCell = 64;      // a cell with more boxes is crowded

  // Returns the row of the point for axis 0, its column for axis 1.
  std::uint8_t RowOrColumn(int axis, const Vector& point) const {
    return static_cast<std::uint8_t>(
        std::clamp((point.*m_axes[axis] - m_start[axis]) * m_scale[axis], 0.0, m_cellsAlong[axis] - 1.0));
  }
  Cells CellsOf(const Box& box) const {
    return {RowOrColumn(0, box.low), RowOrColumn(0, box.high), RowOrColumn(1, box.low),
            RowOrColumn(1, box.high)};
  }
  bool IsGrid() const { return m_items.size() > Few; }
  template <class BoxOf>
  void ChooseCells(const Box& space, int count, BoxOf boxOf);
  void SortIntoCells(bool isOfCell);
  std::span<const int> Near(const Box& box, int cell, std::vector<int>& buffer) const;

  // These four arrays have a value for each of the two axes of the grid:
  int m_cellsAlong[2];        // how many cells there are
  double Vector::*m_axes[2];  // the coordinate, one of the two along which `space` is longest
  double m_start[2];          // where the first cell begins
  double m_scale[2];          // cells per unit of length
  std::vector<Item> m_items;
  std::vector<int> m_large;  // boxes that reach into many cells
  Lists<int> m_cells;        // for each cell, the other boxes that reach into it
  // The grids of crowded cells. In such a grid, the number of a box is its place in the cell's list.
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
  int axis = 0;
  for (const auto coordinate : {&Vector::x, &Vector::y, &Vector::z}) {
    if (coordinate == shortest) continue;
    m_axes[axis] = coordinate;
    m_start[axis++] = space.low.*coordinate;
  }
  const double lengths[] = {std::max(size.*m_axes[0], 1e-3), std::max(size.*m_axes[1], 1e-3)};
  const double square = std::sqrt(lengths[0] * lengths[1] * PerCell / count);
  // The size of a square cell plus that of the average box. Only its proportions count.
  Vector cell{square, square, square};
  for (int number = 0; number < count; ++number) {
    const Box box = boxOf(number);
    cell += (box.high - box.low) / count;
  }
  for (axis = 0; axis < 2; ++axis) {
    const double wantedCells = std::sqrt(count / PerCell * lengths[axis] / lengths[1 - axis] *
                                         (cell.*m_axes[1 - axis]) / (cell.*m_axes[axis]));
    m_cellsAlong[axis] = static_cast<int>(std::clamp(wantedCells, 1.0, double{MostAlongAxis}));
    m_scale[axis] = m_cellsAlong[axis] / lengths[axis];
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
          cellsOf.Add(row * m_cellsAlong[1] + column);
    cellsOf.Close();
  }
  m_cells = InvertLists(cellsOf, m_cellsAlong[0] * m_cellsAlong[1], [](int cell) { return cell; });
  // A crowded cell is divided only once: boxes that lie on each other would crowd smaller cells, too.
  if (isOfCell) return;
  for (int cell = 0; cell < m_cellsAlong[0] * m_cellsAlong[1]; ++cell) {
    const std::span<const int> numbers = m_cells[cell];
    if (numbers.size() <= MostInCell) continue;
    const auto boxOf = [&](int place) { return m_items[numbers[place]].box.ToBox(); };
    const int count = static_cast<int>(numbers.size());
    Box space;
    for (int place = 0; place < count; ++place) space.Add(boxOf(place));
    m_crowds[cell] = std::make_unique<BoxIndex>(space, count, boxOf, true);
  }
}

// Returns the numbers of the boxes in the cell that may touch `box`. `buffer` is room for them.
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
      for (const int number : Near(box, row * m_cellsAlong[1] + column, buffer)) {
        // Two boxes may share several cells. The test is called only in the first of these.
        const Cells& itemCells = m_items[number].cells;
        const bool isFirst = row == std::max(cells.lowRow, itemCells.lowRow) &&
                             column == std::max(cells.lowColumn, itemCells.lowColumn);
        if (isFirst && passes(number)) return true;
      }
  return false;
}

}  // namespace modeler
