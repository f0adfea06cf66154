// Host base of features with a solid or surfacic result. It gives a feature copies of other results, and
// access to its own.
#pragma once

#include "ZORI3DGeometricalElement.h"
#include "ZORIGeometricalElement.h"
#include "ZORIMfScopeAccess.h"
#include "ZORIMmiMechanicalFeature.h"
#include "ZORIMmiUseGeometricalElement.h"
#include "ZORISlaveGeometry.h"
#include "ZORMfGeometricalElement.h"

class ZORMf3DGeometricalElement
    : public ZORExtension<ZORMf3DGeometricalElement, ZORMfGeometricalElement, ZORIGeometricalElement,
                          ZORI3DGeometricalElement, ZORISlaveGeometry, ZORIMfScopeAccess,
                          ZORIMmiMechanicalFeature, ZORIMmiUseGeometricalElement> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMfGeometricalElement::MetaObject, {"GeometricalElement3D"}};

  HRESULT CopyBodyResultOf(const ZORISpecObject_var& source, const ZORMathTransformation& transformation,
                           int copyMode, ZORSoftwareConfiguration* configuration) override;

  // A feature is the slave of another one that builds its result.
  int IsSlave() const override;
  ZORISpecObject_var IsSlaveTo() const override;

  ZORBrpScope* GetScope() override;
  ZORBrpScope* CreateScopeAndNodes(const ZORISpecObject_var& geometry) override;
  void DeleteScope() override;

  void GetExternalSpecifications(ZORListValZORISpecObject_var& specifications) override;
  HRESULT ResetAllExternalSpecifications(const ZORListValZORISpecObject_var& specifications) override;
};
