// A result that keeps the features behind it in a set.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiGeometricalFeatureWithASet : public ZORInterface<ZORIMmiGeometricalFeatureWithASet> {
 public:
  // E_FAIL and a null set when the result has none.
  virtual HRESULT GetSet(ZORISpecObject_var& set, int& flag) = 0;
};

using ZORIMmiGeometricalFeatureWithASet_var = ZORHandle<ZORIMmiGeometricalFeatureWithASet>;
