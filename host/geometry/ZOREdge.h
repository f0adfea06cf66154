// Straight edge between two faces, or at the border of a sheet.
#pragma once

#include "ZORCell.h"

class ZOREdge : public ZORKind<ZOREdge, ZORCell> {
 public:
  ZOREdge(ZORGeoFactory* factory, const modeler::Edge& shape);

  static std::string Identity(const modeler::Edge& shape);

  int GetDimension() const override { return 1; }
  const modeler::Edge& GetShape() const { return m_shape; }

 private:
  modeler::Edge m_shape;
};
