// Which elements may go into a functional body though the library's own rules refuse them. By default this
// class doesn't decide. Applications derive from it, override AuthorizedElementForAggregation, and register
// their class for ZORIFmCheckAggregation on their type of combining shape.
#pragma once

#include "ZORIFmCheckAggregation.h"

class ZOREFmCheckAggregationCFSAdpt : public ZORIFmCheckAggregation {
 public:
  HRESULT AuthorizedElementForAggregation(ZORBaseUnknown* receiver, ZORBaseUnknown* element,
                                          ZORBoolean& authorized) const override;
};
