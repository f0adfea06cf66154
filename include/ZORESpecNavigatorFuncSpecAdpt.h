// Finds the feature that carries the result of a functional specification in the end. For this, it asks the
// result of the functional body.
#pragma once

#include "ZORESpecNavigatorFMAdpt.h"

class ZORESpecNavigatorFuncSpecAdpt : public ZORESpecNavigatorFMAdpt {
 public:
  // When the body has no result, or this result has no ZORISpecNavigator, the answer is S_OK, and the handles
  // stay as they are.
  HRESULT GetLastSingleChildren(const ZORUnicodeString& name, ZORBaseUnknown_var& first,
                                ZORBaseUnknown_var& second, void* context) override;
};
