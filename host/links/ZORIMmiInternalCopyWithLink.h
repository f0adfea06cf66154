// A copy that follows another element of the same part.
#pragma once

#include "ZORInterface.h"

class ZORIMmiInternalCopyWithLink : public ZORInterface<ZORIMmiInternalCopyWithLink> {
 public:
  // The source of the copy, as the interface that is asked for.
  virtual HRESULT GetRelayFeature(const IID& iid, void** object) = 0;
};

using ZORIMmiInternalCopyWithLink_var = ZORHandle<ZORIMmiInternalCopyWithLink>;
