// Plane face. Bodies copied without a move share their faces.
#pragma once

#include "ZORCell.h"
#include "ZORFaceName.h"

class ZORFace : public ZORKind<ZORFace, ZORCell> {
 public:
  // `piece`: the number of the face when it is one of several pieces, as counted in the body that asked
  // first.
  ZORFace(ZORGeoFactory* factory, const modeler::FaceRef& shape, int piece = 0);

  static std::string Identity(const modeler::FaceRef& shape);

  int GetDimension() const override { return 2; }
  const modeler::FaceRef& GetShape() const { return m_shape; }

 private:
  unsigned int MakeTag() const override;

  modeler::FaceRef m_shape;
  int m_piece;
};
