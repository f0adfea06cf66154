// Base of aggregation rules: a feature may go wherever the tree can hold it.
#pragma once

#include "ZORIMmiAggregationRules.h"

class ZORMmrAggregationRulesAdaptor : public ZORIMmiAggregationRules {
 public:
  HRESULT IsAggregationValid(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) override;
  HRESULT CanAggregate(const ZORListValZORBaseUnknown_var& fathers, int flag) override;
  HRESULT CanAggregate(ZORBaseUnknown* father, int flag) override;
  HRESULT CanMoveAndAggregate(const ZORListValZORBaseUnknown_var& fathers, int flag) override;
  HRESULT CanMoveAndAggregate(ZORBaseUnknown* father, int flag) override;
  HRESULT CanBeAggregatedUnder(ZORBaseUnknown* father, int& allowed,
                               ZORListValZORUnicodeString* messages) override;
  HRESULT IsAggregationValidWithRules(ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) override;

 protected:
  // Whether the tree can hold the feature there; `explain` 1 adds the reason.
  HRESULT ToolAggregation(ZORBaseUnknown* feature, ZORBaseUnknown* father, int flag, int explain,
                          ZORListValZORUnicodeString* messages);
  HRESULT CanMoveAndAggregateUnderTool(ZORBaseUnknown* feature, ZORBaseUnknown* father, int flag);
  // The objects are those that the rule concerns. Without a list it does nothing.
  void AddMessage(const char* ruleKey, ZORBaseUnknown* first, ZORBaseUnknown* second,
                  ZORListValZORUnicodeString* messages);
};
