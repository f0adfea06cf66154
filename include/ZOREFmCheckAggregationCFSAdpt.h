// Leaves it to the library's own rules which elements may go into a functional body. For applications to
// derive from on their type of combining shape, when they let in others.
#pragma once

#include "ZORIFmCheckAggregation.h"

class ZOREFmCheckAggregationCFSAdpt : public ZORIFmCheckAggregation {
 public:
  HRESULT AuthorizedElementForAggregation(ZORBaseUnknown* receiver, ZORBaseUnknown* element,
                                          ZORBoolean& authorized) const override;
};
