// Lets functional sets go wherever the tree can hold them, with two exceptions: no set goes right under a
// main functional set with a result, and no unordered set goes right under a hybrid body, which is ordered.
// A type of set may have rules of its own in CanBeAggregatedUnder. IsAggregationValidWithRules follows these
// rules instead of the two exceptions, unless CanBeAggregatedUnder answers E_NOTIMPL.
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
