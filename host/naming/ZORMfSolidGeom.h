// Host base of solid results: geometry with an activity. TRUE, absent or without value, it is active.
#pragma once

#include "ZORIAncestry.h"
#include "ZORIMechanicalProperties.h"
#include "ZORIMfActivityRestore.h"
#include "ZORIMfGeom.h"
#include "ZORIShapeFeatureProperties.h"
#include "ZORIShapeFeaturePropertiesPro.h"
#include "ZORMf3DGeometricalElement.h"
#include "ZORMfSolidGeomSlaveGeometryPreCond.h"

class ZORMfSolidGeom : public ZORExtension<ZORMfSolidGeom, ZORMf3DGeometricalElement, ZORIMfGeom,
                                           ZORIMechanicalProperties, ZORIMfActivityRestore, ZORIAncestry,
                                           ZORIShapeFeatureProperties, ZORIShapeFeaturePropertiesPro> {
 public:
  static constexpr ZORClassInfo Info{2, ZORMf3DGeometricalElement::MetaObject};

  int IsInactive() const override;
  void Activate() override;
  void InActivate() override;

  // The activity is an attribute of the feature itself, which the update engine follows anyway.
  HRESULT RestoreActivitySubscription() override;
  HRESULT GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const override;

  int IsAContextualFeature() const override;
  int IsAFreeFormFeature() const override;
  int CanBePatterned() const override;
  ZORUnicodeString GetPolarity() override;
  ZORListValZORISpecObject_var GiveMeYourFavoriteSketches() override;
  ZORListValZORISpecObject_var GiveMeYourBRepSpecifications() override;
  int HasAnAxis(ZORBaseUnknown_var element) const override;
  int HasAnAxis() const override;
  int HasAnAxis(ZORBaseUnknown_var element) override;
  int HasAnAxis() override;
  ZORMathPlane GetBoundingPlane(ZORUnicodeString& text) override;
};
