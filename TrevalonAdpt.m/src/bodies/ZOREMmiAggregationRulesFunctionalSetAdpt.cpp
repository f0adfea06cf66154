#include "ZOREMmiAggregationRulesFunctionalSetAdpt.h"

#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFunctionalBodyInternalServices.h"

HRESULT ZOREMmiAggregationRulesFunctionalSetAdpt::IsAggregationValid(ZORBaseUnknown* father,
                                                                     ZORListValZORUnicodeString* messages) {
  const HRESULT byTree = ToolAggregation(this, father, 0, 1, messages);
  return byTree == S_OK ? FunctionalSetAggregation(father, messages) : byTree;
}

HRESULT ZOREMmiAggregationRulesFunctionalSetAdpt::CanAggregate(ZORBaseUnknown* father, int flag) {
  const HRESULT byTree = ToolAggregation(this, father, flag, 0, nullptr);
  return byTree == S_OK ? FunctionalSetAggregation(father, nullptr) : byTree;
}

HRESULT ZOREMmiAggregationRulesFunctionalSetAdpt::CanMoveAndAggregate(ZORBaseUnknown* father, int flag) {
  const HRESULT byTree = CanMoveAndAggregateUnderTool(this, father, flag);
  return byTree == S_OK ? FunctionalSetAggregation(father, nullptr) : byTree;
}

// Answers S_FALSE for a father that can't take the set: a hybrid body if the set isn't ordered, and any main
// functional set with a result, as a main set keeps its sets in its root set.
HRESULT ZOREMmiAggregationRulesFunctionalSetAdpt::FunctionalSetAggregation(
    ZORBaseUnknown* father, ZORListValZORUnicodeString* messages) {
  using Basic = TrevalonBasicServices;
  const bool isUnordered =
      Says(&Basic::IsAnHybridBody, father) && !Says(&Basic::IsAnOrderedGeometricalSet, this);
  if (!isUnordered &&
      !Says(&TrevalonFunctionalBodyInternalServices::IsAMainFuncSet, father, ZORFmResultType_WithResult)) {
    return S_OK;
  }
  AddMessage("UnexpectedAggregation", father, this, messages);
  return S_FALSE;
}
