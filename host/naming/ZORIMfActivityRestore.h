// Called by the host after a document was loaded: the feature follows its activity parameter again.
#pragma once

#include "ZORInterface.h"

class ZORIMfActivityRestore : public ZORInterface<ZORIMfActivityRestore> {
 public:
  virtual HRESULT RestoreActivitySubscription() = 0;
};
using ZORIMfActivityRestore_var = ZORHandle<ZORIMfActivityRestore>;
