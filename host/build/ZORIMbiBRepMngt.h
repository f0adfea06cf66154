// Tells which features hold or make the bodies of the feature that is asked, and the role of each.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMbiBRepMngt : public ZORInterface<ZORIMbiBRepMngt> {
 public:
  // Each feature has its role at the same position of the other list.
  virtual HRESULT GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var& features,
                                          ZORListValZORUnicodeString& roles) const = 0;
};
using ZORIMbiBRepMngt_var = ZORHandle<ZORIMbiBRepMngt>;
