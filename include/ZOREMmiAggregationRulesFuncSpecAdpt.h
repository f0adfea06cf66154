// Where functional specifications may be put. A type may decide this itself in CanBeAggregatedUnder. Only
// when the answer there is E_NOTIMPL, IsAggregationValidWithRules calls IsAggregationValid.
#pragma once

#include "ZOREMmiAggregationRulesFMAdpt.h"

class ZOREMmiAggregationRulesFuncSpecAdpt : public ZOREMmiAggregationRulesFMAdpt {
 public:
  using ZOREMmiAggregationRulesFMAdpt::CanAggregate;
  using ZOREMmiAggregationRulesFMAdpt::CanMoveAndAggregate;
  HRESULT IsAggregationValid(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) override;
  HRESULT CanAggregate(ZORBaseUnknown* father, int flag) override;
  HRESULT CanMoveAndAggregate(ZORBaseUnknown* father, int flag) override;

 private:
  HRESULT FunctionalSpecificationAggregation(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages);
};
