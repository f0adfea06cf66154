// The set with an axis system by which the host's positioning tools move a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiPositioningSet : public ZORInterface<ZORIMmiPositioningSet> {
 public:
  // S_FALSE without.
  virtual HRESULT HasPositioningSet() = 0;
  virtual HRESULT GetPositioningSet(ZORISpecObject*& set) = 0;
  // S_FALSE with the one that is there. The argument may be null.
  virtual HRESULT GetOrCreatePositioningSet(ZORISpecObject** set) = 0;
};

using ZORIMmiPositioningSet_var = ZORHandle<ZORIMmiPositioningSet>;
