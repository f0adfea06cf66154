// Activity of a functional feature, held in a boolean attribute whose key the derived class gives.
#pragma once

#include "ZORIMechanicalProperties.h"

class ZORISpecAttrAccess;
class ZORISpecAttrKey;

class ZOREMechanicalPropertiesFMAdpt : public ZORIMechanicalProperties {
 public:
  int IsInactive() const override;
  void Activate() override;
  void InActivate() override;

  // The key of the attribute that tells whether the feature is active. Null: it always is.
  virtual ZORISpecAttrKey* GetKeyActivity(ZORISpecAttrAccess* access) const;
  virtual void SwapActivity(ZORBoolean activate);
};
