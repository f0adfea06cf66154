// Leaves it to the library which elements of the user's own may go into a functional body. For applications
// to derive from on their type of combining shape.
#pragma once

#include "ZORIFmCheckAggregation.h"

class ZOREFmCheckAggregationCFSAdpt : public ZORIFmCheckAggregation {
 public:
  HRESULT AuthorizedElementForAggregation(ZORBaseUnknown* receiver, ZORBaseUnknown* element,
                                          ZORBoolean& authorized) const override;
};
