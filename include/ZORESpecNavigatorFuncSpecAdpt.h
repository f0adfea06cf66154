// Navigation from functional specifications: their last children are those of the functional result.
#pragma once

#include "ZORESpecNavigatorFMAdpt.h"

class ZORESpecNavigatorFuncSpecAdpt : public ZORESpecNavigatorFMAdpt {
 public:
  // S_OK with untouched handles when the result doesn't exist, or has no navigation.
  HRESULT GetLastSingleChildren(const ZORUnicodeString& name, ZORBaseUnknown_var& first,
                                ZORBaseUnknown_var& second, void* context) override;
};
