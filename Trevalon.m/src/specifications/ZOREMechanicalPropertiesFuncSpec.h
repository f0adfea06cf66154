// Activity of functional specifications. An inactive specification doesn't change the solid.
#pragma once

#include "ZOREMechanicalPropertiesFMAdpt.h"
#include "ZORExtension.h"

class ZOREMechanicalPropertiesFuncSpec
    : public ZORExtension<ZOREMechanicalPropertiesFuncSpec, ZOREMechanicalPropertiesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMechanicalProperties::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  // Switches the specification on, with its generators and elementary specifications.
  void Activate() override;
  // Switches the specification off, with its generators and elementary specifications.
  void InActivate() override;
  ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const override;
};
