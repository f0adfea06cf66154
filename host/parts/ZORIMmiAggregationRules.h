// Tells whether a feature may lie under another one. Before a command puts a feature there, it has to call
// IsAggregationValidWithRules, which also asks the rule of the feature's own type. S_OK means allowed,
// S_FALSE refused, and E_FAIL that there is no answer. After a refusal, `messages` holds the keys of the
// broken rules, such as "UnexpectedAggregation".
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIMmiAggregationRules : public ZORInterface<ZORIMmiAggregationRules> {
 public:
  virtual HRESULT IsAggregationValid(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) = 0;
  // Whether the feature may lie under each of these fathers. The host doesn't use `flag`.
  virtual HRESULT CanAggregate(const ZORListValZORBaseUnknown_var& fathers, int flag) = 0;
  virtual HRESULT CanAggregate(ZORBaseUnknown* father, int flag) = 0;
  virtual HRESULT CanMoveAndAggregate(const ZORListValZORBaseUnknown_var& fathers, int flag) = 0;
  virtual HRESULT CanMoveAndAggregate(ZORBaseUnknown* father, int flag) = 0;
  // The rule of the feature's own type. It is only asked when the tree can hold the feature there. S_OK:
  // `allowed` tells whether the rule allows the place (1) or not (0). E_NOTIMPL: the type has no rule.
  virtual HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                                       ZORListValZORUnicodeString* messages) = 0;
  virtual HRESULT IsAggregationValidWithRules(ZORBaseUnknown* father,
                                              ZORListValZORUnicodeString* messages) = 0;
};
using ZORIMmiAggregationRules_var = ZORHandle<ZORIMmiAggregationRules>;
