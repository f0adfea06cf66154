// Base for the upgrade of mechanical features.
#pragma once

#include "ZORIUpgrade.h"

class ZORISpecObject;

class ZORMmUpgradeAdapter : public ZORIUpgrade {
 public:
  // This host never calls it.
  virtual HRESULT UpgradeAlgorithmConfiguration(ZORISpecObject*) { return S_OK; }
};
