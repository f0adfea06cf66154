// What a user-defined feature is made of. Templates answer it as well as instances.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIUdfFeatureInstancePrivate : public ZORInterface<ZORIUdfFeatureInstancePrivate> {
 public:
  // The topmost features of the content that was copied into it, without parameters, in a new list.
  virtual HRESULT GetComponents(ZORListValZORBaseUnknown_var*& components) = 0;
};

using ZORIUdfFeatureInstancePrivate_var = ZORHandle<ZORIUdfFeatureInstancePrivate>;
