// A solid or surface that keeps the features it is made from in a set.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiGeometricalFeatureWithASet : public ZORInterface<ZORIMmiGeometricalFeatureWithASet> {
 public:
  // E_FAIL and a null set when there is none.
  virtual HRESULT GetSet(ZORISpecObject_var& set, int& flag) = 0;
};

using ZORIMmiGeometricalFeatureWithASet_var = ZORHandle<ZORIMmiGeometricalFeatureWithASet>;
