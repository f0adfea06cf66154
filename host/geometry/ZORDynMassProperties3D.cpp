/*
 * Has the modeler measure a body once and keeps the figures for the getters.
 */
#include "ZORDynMassProperties3D.h"

#include <algorithm>

#include "ModelerCall.h"
#include "ZORBody.h"

void ZORDynMassProperties3D::GetInertiaMatrix(ZORMath3x3Matrix& matrix) const {
  std::copy_n(m_mass.inertia, 9, matrix.m);
}

ZORDynMassProperties3D* ZORPGMDynCreateMassProperties3D(ZORTopData*, ZORBody* body) {
  return CallModeler(body ? body->GetFactory() : nullptr, [&] {
    // Checked inside the call, so that a null body, too, raises ZORTopOpInError, then without a
    // factory.
    if (!body || !body->GetShape()) throw modeler::Fault("An empty body can't be measured.");
    return new ZORDynMassProperties3D(modeler::Measure(*body->GetShape()));
  });
}
