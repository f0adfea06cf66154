// Which features below an element of an application carry bodies, each with its role.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMbiBRepMngt : public ZORInterface<ZORIMbiBRepMngt> {
 public:
  // The two lists are in step.
  virtual HRESULT GetAllFeatureWithBodies(ZORListValZORBaseUnknown_var& features,
                                          ZORListValZORUnicodeString& roles) const = 0;
};
using ZORIMbiBRepMngt_var = ZORHandle<ZORIMbiBRepMngt>;
