/*
 * Answers questions about the result of a feature with the help of the naming services: whether it
 * has a scope or a bridge, which key a node has, and which feature stands for it. The three scope
 * questions share one helper and differ only in the feature they ask about.
 */
#include "ZORMfResultBehaviourAdapter.h"

#include "ZORBrpObject.h"
#include "ZORMfBRepServices.h"
#include "ZORMfGNServices.h"

ZOR_REGISTER_BOA(ZORIMfResultBehaviour, ZORMfResultBehaviourAdapter)

namespace {

// The result code is S_OK with or without a scope, so callers must read `scope`: 3 when there is
// one, 0 when there is none.
HRESULT TellWhetherHasScope(ZORBaseUnknown* feature, int& scope) {
  scope = ZORMfGNServices::GetScope(feature, nullptr, 0) ? 3 : 0;
  return S_OK;
}

}  // namespace

HRESULT ZORMfResultBehaviourAdapter::HasScope(int& scope) { return TellWhetherHasScope(GetImpl(), scope); }
HRESULT ZORMfResultBehaviourAdapter::HasScopeFromSlave(const ZORISpecObject_var& slave, int& scope) {
  return TellWhetherHasScope(slave, scope);
}
HRESULT ZORMfResultBehaviourAdapter::HasScopeFromVisibleChild(const ZORISpecObject_var& child, int& scope) {
  return TellWhetherHasScope(child, scope);
}

HRESULT ZORMfResultBehaviourAdapter::HasBridge(int& has) {
  has = ZORMfGNServices::GetBridge(GetImpl()) ? 1 : 0;
  return S_OK;
}

// A null node gives an empty key.
ZORUnicodeString ZORMfResultBehaviourAdapter::GetKey(ZORBrpObject* node) {
  return node ? node->GetName().key.c_str() : "";
}

HRESULT ZORMfResultBehaviourAdapter::SearchWithAllNodes(ZORBoolean& all) {
  all = FALSE;
  return S_OK;
}

HRESULT ZORMfResultBehaviourAdapter::GetOperatedFeature(ZORISpecObject** feature) {
  ZORISpecObject_var own(GetImpl());
  return HandOut(own, feature);
}

// The code from GetValidMasterFeature is dropped, because the feature itself tells whether a
// master was found. Without one, the exposed feature takes its place.
HRESULT ZORMfResultBehaviourAdapter::GetValidInitialFeature(ZORISpecObject_var& feature) {
  GetValidMasterFeature(feature);
  return feature ? S_OK : GetExposedFeature(feature);
}

HRESULT ZORMfResultBehaviourAdapter::GetExposedFeature(ZORISpecObject_var& feature) {
  feature = GetImpl();
  return S_OK;
}

HRESULT ZORMfResultBehaviourAdapter::GetValidMasterFeature(ZORISpecObject_var& feature) {
  feature = ZORMfBRepServices::GetMasterFeature(ZORISpecObject_var(GetImpl()), ZORMfMasterType_Owner);
  return feature ? S_OK : E_FAIL;
}
