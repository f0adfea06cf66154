// Tells whether a feature may lie under another one. Commands have to ask before they put it there.
// IsAggregationValidWithRules gives the whole answer. S_OK: allowed; S_FALSE: refused; E_FAIL: no answer.
// Reasons of a refusal are added to the caller's list as keys of rules.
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
  // The rule of the feature's own type. It is only asked when the tree can hold the feature there. E_NOTIMPL:
  // the type has no rule.
  virtual HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                                       ZORListValZORUnicodeString* messages) = 0;
  virtual HRESULT IsAggregationValidWithRules(ZORBaseUnknown* father,
                                              ZORListValZORUnicodeString* messages) = 0;
};
using ZORIMmiAggregationRules_var = ZORHandle<ZORIMmiAggregationRules>;
