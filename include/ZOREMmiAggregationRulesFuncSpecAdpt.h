// In which kinds of bodies functional specifications may be put. IsAggregationValidWithRules only asks this
// for types whose CanBeAggregatedUnder gives no answer.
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
