// The reference feature that an instance follows.
#pragma once

#include "ZORISpecObject.h"

class ZORSpecObjServices {
 public:
  // Only for instances that have one, as none has here.
  static HRESULT ChangeReference(ZORISpecObject*, const ZORBaseUnknown_var&, int) { return E_FAIL; }
};
