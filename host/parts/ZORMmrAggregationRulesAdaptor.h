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
  // Whether the tree can hold the feature under this father. If not, and `explain` is 1, the reason is added
  // to the messages.
  HRESULT ToolAggregation(ZORBaseUnknown* feature, ZORBaseUnknown* father, int flag, int explain,
                          ZORListValZORUnicodeString* messages);
  HRESULT CanMoveAndAggregateUnderTool(ZORBaseUnknown* feature, ZORBaseUnknown* father, int flag);
  // Tells the caller which rule refuses the place: the key of the rule is added to `messages`, if that isn't
  // null. `first` and `second` are the objects that the rule concerns.
  void AddMessage(const char* ruleKey, ZORBaseUnknown* first, ZORBaseUnknown* second,
                  ZORListValZORUnicodeString* messages);
};
