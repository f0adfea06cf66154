// Host base of features with a solid result. Those that have an activity attribute can be switched off: they
// are inactive while it is FALSE.
#pragma once

#include "ZORIAncestry.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIMfGeom.h"
#include "ZORIShapeFeaturePropertiesPro.h"
#include "ZORMf3DGeometricalElement.h"
#include "ZORMfSolidGeomSlaveGeometryPreCond.h"
#include "ZORMmrShapeFeaturePropertiesAdapter.h"

class ZORMfSolidGeom
    : public ZORExtension<ZORMfSolidGeom, ZORMf3DGeometricalElement, ZORIMfGeom, ZORIMechanicalProperties,
                          ZORIMfActivityRestore, ZORIAncestry, ZORMmrShapeFeaturePropertiesAdapter,
                          ZORIShapeFeaturePropertiesPro> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMf3DGeometricalElement::MetaObject};

  int IsInactive() const override;
  void Activate() override;
  void InActivate() override;

  // Has nothing to do: the activity is an attribute of the feature itself, which the update engine follows
  // anyway.
  HRESULT RestoreActivitySubscription() override;
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override;

  using ZORMmrShapeFeaturePropertiesAdapter::HasAnAxis;
  int HasAnAxis(ZORBaseUnknown_var element) override;
  int HasAnAxis() override;
  ZORMathPlane GetBoundingPlane(ZORUnicodeString& text) override;
};
