// Where functional features may be put. Applications derive the rules of their own types from the classes
// that derive from this one, and override CanBeAggregatedUnder. Commands have to ask these rules; the
// library's own moves and insertions don't.
#pragma once

#include "ZORMmrAggregationRulesAdaptor.h"

class ZOREMmiAggregationRulesFMAdpt : public ZORMmrAggregationRulesAdaptor {
 protected:
  // Gives the answer of CanBeAggregatedUnder. When the place isn't allowed, adds `ruleKey` to the messages,
  // if there is a list for them.
  HRESULT Answer(bool isAllowed, const char* ruleKey, ZORBaseUnknown* father, int& allowed,
                 ZORListValZORUnicodeString* messages) {
    allowed = isAllowed ? 1 : 0;
    if (!isAllowed) AddMessage(ruleKey, this, father, messages);
    return S_OK;
  }
};
