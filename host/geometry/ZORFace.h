// Plane face.
#pragma once

#include "ZORCell.h"
#include "ZORFaceName.h"

class ZORFace : public ZORKind<ZORFace, ZORCell> {
 public:
  // When a face was cut apart, each piece is a ZORFace with a number, `piece`. For a face in one piece, it is
  // 0. Bodies that share a piece may number it differently: the object keeps the number that it was made
  // with.
  ZORFace(ZORGeoFactory* factory, const modeler::FaceRef& shape, int piece = 0);

  static std::string Identity(const modeler::FaceRef& shape);

  int GetDimension() const override { return 2; }
  const modeler::FaceRef& GetShape() const { return m_shape; }

 private:
  unsigned int MakeTag() const override;

  modeler::FaceRef m_shape;
  int m_piece;
};
