// Lets a combining shape accept elements in its functional body that the library itself would refuse.
#pragma once

#include "ZORInterface.h"

class ZORIFmCheckAggregation : public ZORInterface<ZORIFmCheckAggregation> {
 public:
  // E_NOTIMPL, the default, leaves the decision to the library.
  virtual HRESULT AuthorizedElementForAggregation(ZORBaseUnknown* receiver, ZORBaseUnknown* element,
                                                  ZORBoolean& authorized) const = 0;
};
using ZORIFmCheckAggregation_var = ZORHandle<ZORIFmCheckAggregation>;
