// Volume, area, centre and inertia of a body. A solid is weighed by its volume, a sheet by its area. The
// caller deletes the object.
#pragma once

#include "Modeler.h"
#include "ZORMath3x3Matrix.h"
#include "ZORMathPoint.h"

class ZORBody;
class ZORTopData;

class ZORDynMassProperties3D {
 public:
  explicit ZORDynMassProperties3D(const modeler::Mass& mass) : m_mass(mass) {}

  ZORMathPoint GetCenterOfGravity() const { return {m_mass.centre.x, m_mass.centre.y, m_mass.centre.z}; }
  // About the centre of gravity.
  void GetInertiaMatrix(ZORMath3x3Matrix& matrix) const;
  double GetVolume() const { return m_mass.volume; }
  double GetArea() const { return m_mass.area; }

 private:
  modeler::Mass m_mass;
};

// Raises ZORTopOpInError for an empty body.
ZORDynMassProperties3D* ZORPGMDynCreateMassProperties3D(ZORTopData* data, ZORBody* body);
