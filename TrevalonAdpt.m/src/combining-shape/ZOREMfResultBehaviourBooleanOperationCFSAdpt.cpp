#include "ZOREMfResultBehaviourBooleanOperationCFSAdpt.h"

#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "ZORBody.h"

HRESULT ZOREMfResultBehaviourBooleanOperationCFSAdpt::HasScope(int& scope) {
  using Operations = TrevalonBooleanOperationCFSInternalServices;
  ZORBody_var first, second;
  if (Failed(Operations::GetBodyFirstOperand(GetImpl(), first)) ||
      Failed(Operations::GetBodySecondOperand(GetImpl(), second))) {
    return E_FAIL;
  }
  scope = first || second ? 3 : 0;  // 3: yes; 0: no
  return S_OK;
}

HRESULT ZOREMfResultBehaviourBooleanOperationCFSAdpt::HasScopeFromSlave(const ZORISpecObject_var&,
                                                                        int& scope) {
  return HasScope(scope);
}

HRESULT ZOREMfResultBehaviourBooleanOperationCFSAdpt::SearchWithAllNodes(ZORBoolean& all) {
  all = FALSE;
  return E_FAIL;
}

HRESULT ZOREMfResultBehaviourBooleanOperationCFSAdpt::GetOperatedFeature(ZORISpecObject** feature) {
  return TrevalonDynamicFlagsServices::NewInitialFeatureMngtForDebug()
             ? ZOREMfResultBehaviourFMAdpt::GetOperatedFeature(feature)
             : GetOperatedFeatureInCFS(feature);
}
