// Corner of one or more faces.
#pragma once

#include "ZORCell.h"

// Holds a modeler vertex by value as a cell of dimension 0, whose identity text can be computed
// from the shape alone.
class ZORVertex : public ZORKind<ZORVertex, ZORCell> {
 public:
  ZORVertex(ZORGeoFactory* factory, const modeler::Vertex& shape);

  static std::string Identity(const modeler::Vertex& shape);

  int GetDimension() const override { return 0; }
  const modeler::Vertex& GetShape() const { return m_shape; }

 private:
  modeler::Vertex m_shape;
};
