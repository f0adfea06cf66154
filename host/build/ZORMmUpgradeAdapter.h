// Base for the upgrade of mechanical features.
#pragma once

#include "ZORIUpgrade.h"

class ZORISpecObject;

class ZORMmUpgradeAdapter : public ZORIUpgrade {
 public:
  // Features are built with the algorithms that they were made with, so there is nothing to do.
  virtual HRESULT UpgradeAlgorithmConfiguration(ZORISpecObject*) { return S_OK; }
};
