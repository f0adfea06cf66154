/*
 * Decides whether a feature may go under a father, by the shape of the tree and by rules that a
 * derived class may add. The questions about one father lead to ToolAggregation; those about a
 * list ask the same for each father in turn. IsAggregationValidWithRules joins both sources: first
 * the tree, then CanBeAggregatedUnder. S_OK accepts the place, S_FALSE refuses it, and a failure
 * code means that the question couldn't be answered.
 */
#include "ZORMmrAggregationRulesAdaptor.h"

#include "ZORFeature.h"
#include "ZORIDescendants.h"
#include "ZORISpecObject.h"

namespace {

// Stops at the first answer that isn't S_OK and returns it: after S_OK, S_FALSE the result is
// S_FALSE, and a third father isn't asked. An empty list gives S_OK.
template <class Ask>
HRESULT AskForEachFather(const ZORListValZORBaseUnknown_var& fathers, Ask&& ask) {
  for (const ZORBaseUnknown_var& father : fathers) {
    if (const HRESULT answer = ask(father); answer != S_OK) return answer;
  }
  return S_OK;
}

}  // namespace

HRESULT ZORMmrAggregationRulesAdaptor::IsAggregationValid(ZORBaseUnknown* father,
                                                          ZORListValZORUnicodeString* messages) {
  return ToolAggregation(this, father, 0, 1, messages);
}

HRESULT ZORMmrAggregationRulesAdaptor::CanAggregate(const ZORListValZORBaseUnknown_var& fathers, int flag) {
  // The parameter type of the lambda, a plain pointer, selects the overload for a single father.
  return AskForEachFather(fathers, [&](ZORBaseUnknown* father) { return CanAggregate(father, flag); });
}

HRESULT ZORMmrAggregationRulesAdaptor::CanAggregate(ZORBaseUnknown* father, int flag) {
  return ToolAggregation(this, father, flag, 0, nullptr);
}

HRESULT ZORMmrAggregationRulesAdaptor::CanMoveAndAggregate(const ZORListValZORBaseUnknown_var& fathers,
                                                           int flag) {
  return AskForEachFather(fathers, [&](ZORBaseUnknown* father) { return CanMoveAndAggregate(father, flag); });
}

HRESULT ZORMmrAggregationRulesAdaptor::CanMoveAndAggregate(ZORBaseUnknown* father, int flag) {
  return CanMoveAndAggregateUnderTool(this, father, flag);
}

// E_NOTIMPL is a signal here, not an error: IsAggregationValidWithRules then falls back on
// IsAggregationValid, which is virtual, so an override of that one counts.
HRESULT ZORMmrAggregationRulesAdaptor::CanBeAggregatedUnder(ZORBaseUnknown*, int&,
                                                            ZORListValZORUnicodeString*) {
  return E_NOTIMPL;
}

HRESULT ZORMmrAggregationRulesAdaptor::IsAggregationValidWithRules(ZORBaseUnknown* father,
                                                                   ZORListValZORUnicodeString* messages) {
  // A refusal by the tree is final: the feature's own rules can narrow the choice of places but
  // not widen it.
  const HRESULT byTree = ToolAggregation(this, father, 0, 1, messages);
  if (byTree != S_OK) return byTree;
  // Starts as a refusal, so rules that succeed without setting it don't let the feature in.
  int isAllowed = 0;
  const HRESULT code = CanBeAggregatedUnder(father, isAllowed, messages);
  // The feature has no rules of its own.
  if (code == E_NOTIMPL) return IsAggregationValid(father, messages);
  if (Failed(code)) return E_FAIL;
  return isAllowed ? S_OK : S_FALSE;
}

// The unnamed flag has no influence on the answer. E_FAIL means that one of the two objects has no
// ZORFeature behind it.
HRESULT ZORMmrAggregationRulesAdaptor::ToolAggregation(ZORBaseUnknown* feature, ZORBaseUnknown* father, int,
                                                       int explain, ZORListValZORUnicodeString* messages) {
  const ZORFeature* const child = ZORFeature::Behind(ZORISpecObject_var(feature));
  const ZORFeature* const holder = ZORFeature::Behind(ZORISpecObject_var(father));
  if (!child || !holder) return E_FAIL;
  // The father must be able to hold descendants, and be neither the feature itself nor inside it,
  // as the tree would otherwise get a loop. If set S lies in body B, B can't go under S.
  if (ZORIDescendants_var(father) && child != holder && !holder->IsInside(*child)) return S_OK;
  if (explain) AddMessage("UnexpectedAggregation", father, feature, messages);
  return S_FALSE;
}

// A move has to pass the same test as a first aggregation, and gives no reason when refused.
HRESULT ZORMmrAggregationRulesAdaptor::CanMoveAndAggregateUnderTool(ZORBaseUnknown* feature,
                                                                    ZORBaseUnknown* father, int flag) {
  return ToolAggregation(feature, father, flag, 0, nullptr);
}

void ZORMmrAggregationRulesAdaptor::AddMessage(const char* ruleKey, ZORBaseUnknown*, ZORBaseUnknown*,
                                               ZORListValZORUnicodeString* messages) {
  if (messages) messages->Append(ruleKey);
}
