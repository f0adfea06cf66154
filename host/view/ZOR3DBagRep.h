// A representation that holds others, and places them in space.
#pragma once

#include "ZOR4x4Matrix.h"
#include "ZORRep.h"

class ZOR3DBagRep : public ZORRep {
 public:
  explicit ZOR3DBagRep(const ZOR4x4Matrix& matrix = {}) : m_matrix(matrix) {}

  // Lists the representations directly in this one. The caller doesn't release them.
  const ZORListPtrZORRep& GetChildren() const { return m_children; }
  // Adds the representation, with a reference of its own.
  void AddChild(ZORRep* child) {
    m_held.emplace_back(child);
    m_children.Append(child);
  }
  const ZOR4x4Matrix& GetMatrix() const { return m_matrix; }

 private:
  ZOR4x4Matrix m_matrix;
  std::vector<ZORHandle<ZORRep>> m_held;
  ZORListPtrZORRep m_children;
};
