// Root objects of a document.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

// Hands roots out as ZORBaseUnknown handles, so a caller must ask each for the interface it needs.
class ZORIDocRoots : public ZORInterface<ZORIDocRoots> {
 public:
  virtual HRESULT GetDocRoots(ZORListValZORBaseUnknown_var& roots) = 0;
};

using ZORIDocRoots_var = ZORHandle<ZORIDocRoots>;
