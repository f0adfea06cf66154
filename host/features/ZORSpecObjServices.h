// Changes the reference feature that an instance follows. No feature of this host has one.
#pragma once

#include "ZORISpecObject.h"

class ZORSpecObjServices {
 public:
  // Always fails, as there is no reference feature to change.
  static HRESULT ChangeReference(ZORISpecObject*, const ZORBaseUnknown_var&, int) { return E_FAIL; }
};
