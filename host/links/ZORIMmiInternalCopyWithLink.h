// A copy of another element of the same part, which follows it.
#pragma once

#include "ZORInterface.h"

class ZORIMmiInternalCopyWithLink : public ZORInterface<ZORIMmiInternalCopyWithLink> {
 public:
  // The feature that stands for the source, as the asked interface.
  virtual HRESULT GetRelayFeature(const IID& iid, void** object) = 0;
};

using ZORIMmiInternalCopyWithLink_var = ZORHandle<ZORIMmiInternalCopyWithLink>;
