// A set of templates of user-defined features, child of the part.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIUdfFeatureSet : public ZORInterface<ZORIUdfFeatureSet> {
 public:
  // A new list of its templates, deleted by the caller.
  virtual HRESULT GetListOfUserFeatures(ZORListValZORBaseUnknown_var*& features) = 0;
};

using ZORIUdfFeatureSet_var = ZORHandle<ZORIUdfFeatureSet>;
