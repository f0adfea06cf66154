// Set of naming nodes, made for one call. Nodes of different scopes count as one when their names are equal.
#pragma once

#include <string>
#include <unordered_map>

class ZORBrpObject;

class ZORBrpHashTable {
 public:
  explicit ZORBrpHashTable(int size) { m_positions.reserve(static_cast<std::size_t>(size > 0 ? size : 0)); }

  int GetSize() const { return static_cast<int>(m_positions.size()); }
  // Adds the node if it is missing. Answers its position, from 1, in the order of insertion.
  int Insert(ZORBrpObject* node);
  // The position of the node; 0 when it is missing.
  int Locate(ZORBrpObject* node) const;

 private:
  std::unordered_map<std::string, int> m_positions;
};
