// A set inside a feature, with an axis system for placing the feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiPositioningSet : public ZORInterface<ZORIMmiPositioningSet> {
 public:
  // S_FALSE when the feature has no such set.
  virtual HRESULT HasPositioningSet() = 0;
  virtual HRESULT GetPositioningSet(ZORISpecObject*& set) = 0;
  // Makes the set, and hands it out. S_FALSE when none was made: then it hands out the set that the feature
  // has already, or null when the feature can't have one. The argument may be null.
  virtual HRESULT GetOrCreatePositioningSet(ZORISpecObject** set) = 0;
};

using ZORIMmiPositioningSet_var = ZORHandle<ZORIMmiPositioningSet>;
