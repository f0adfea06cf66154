// Lets functional sets go wherever the tree can hold them, with two exceptions: no set goes right under a
// main functional set with a result, and no unordered set goes right under a hybrid body, which is ordered.
// In place of these exceptions, a type of set may have rules of its own in CanBeAggregatedUnder. Then
// IsAggregationValidWithRules follows those. When the answer is E_NOTIMPL, it follows the exceptions above.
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
