// A set of faces, edges and vertices, made for one call.
#pragma once

#include <unordered_map>

class ZORCell;

class ZORCellHashTable {
 public:
  explicit ZORCellHashTable(int size) { m_positions.reserve(static_cast<std::size_t>(size > 0 ? size : 0)); }

  // Adds the cell if it is missing. Answers its position, from 1, in the order of insertion.
  int Insert(ZORCell* cell) {
    return m_positions.emplace(cell, static_cast<int>(m_positions.size()) + 1).first->second;
  }
  // The position of the cell; 0 when it is missing.
  int Locate(ZORCell* cell) const {
    const auto found = m_positions.find(cell);
    return found == m_positions.end() ? 0 : found->second;
  }

 private:
  std::unordered_map<ZORCell*, int> m_positions;
};
