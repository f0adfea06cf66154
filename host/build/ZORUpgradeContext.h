// What an upgrade of old features is for, told by whoever starts it. E_FAIL for a value that isn't known.
#pragma once

#include "HResult.h"

class ZORUpgradeContext {
 public:
  // Versions of the software that saved the document, and that will save it next.
  virtual HRESULT LastSave(int* first, int* second) const = 0;
  virtual HRESULT NextSave(int* first, int* second) const = 0;
  // 1: the document is being opened; 2: the designer asks for the upgrade; 3: both.
  virtual HRESULT UpgradeControl(unsigned int* control) const = 0;

 protected:
  ~ZORUpgradeContext() = default;
};
