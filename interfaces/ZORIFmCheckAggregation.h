// A combining shape's word on elements of the user's own that are to go into its functional body.
#pragma once

#include "ZORInterface.h"

class ZORIFmCheckAggregation : public ZORInterface<ZORIFmCheckAggregation> {
 public:
  // E_NOTIMPL, the default, leaves the decision to the caller's own rules.
  virtual HRESULT AuthorizedElementForAggregation(ZORBaseUnknown* receiver, ZORBaseUnknown* element,
                                                  ZORBoolean& authorized) const = 0;
};
using ZORIFmCheckAggregation_var = ZORHandle<ZORIFmCheckAggregation>;
