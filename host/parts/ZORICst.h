// A constraint between up to three elements.
#pragma once

#include "ZORInterface.h"

class ZORICst : public ZORInterface<ZORICst> {
 public:
  // The element with this rank, from 1 to 3; null when the constraint has fewer.
  virtual HRESULT GetElement(int rank, ZORBaseUnknown*& element) = 0;
};

using ZORICst_var = ZORHandle<ZORICst>;
