// An instance of a user-defined feature.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIUdfFeatureInstancePrivate : public ZORInterface<ZORIUdfFeatureInstancePrivate> {
 public:
  // What was copied from the template, in a new list.
  virtual HRESULT GetComponents(ZORListValZORBaseUnknown_var*& components) = 0;
};

using ZORIUdfFeatureInstancePrivate_var = ZORHandle<ZORIUdfFeatureInstancePrivate>;
