// Called by the host when a feature is loaded, copied into a document, or made from a template: lets it
// follow its activity parameter.
#pragma once

#include "ZORInterface.h"

class ZORIMfActivityRestore : public ZORInterface<ZORIMfActivityRestore> {
 public:
  virtual HRESULT RestoreActivitySubscription() = 0;
};
using ZORIMfActivityRestore_var = ZORHandle<ZORIMfActivityRestore>;
