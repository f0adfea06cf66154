// Activity of functional specifications. An inactive specification doesn't change the solid.
#pragma once

#include "ZOREMechanicalPropertiesFMAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalPropertiesFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesFuncSpec, ZOREMechanicalPropertiesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalProperties::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  // Switches the specification on, and what lies inside it.
  void Activate() override;
  // Switches the specification off, and what lies inside it.
  void InActivate() override;
  ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const override;
};
