// Where functional sets may be put: wherever the tree can hold them, but not straight into a main functional
// set with a result, and in hybrid bodies only when they are ordered.
#pragma once

#include "ZOREMmiAggregationRulesFMAdpt.h"

class ZOREMmiAggregationRulesFunctionalSetAdpt : public ZOREMmiAggregationRulesFMAdpt {
 public:
  using ZOREMmiAggregationRulesFMAdpt::CanAggregate;
  using ZOREMmiAggregationRulesFMAdpt::CanMoveAndAggregate;
  HRESULT IsAggregationValid(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) override;
  HRESULT CanAggregate(ZORBaseUnknown* father, int flag) override;
  HRESULT CanMoveAndAggregate(ZORBaseUnknown* father, int flag) override;

 private:
  HRESULT FunctionalSetAggregation(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages);
};
