#include "TrevalonBooleanOperationCFSServices.h"

#include "ArgumentError.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonGNServices.h"
#include "ZORIAlgorithmConfiguration.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigStatus.h"

using Operations = TrevalonBooleanOperationCFSInternalServices;

namespace {

HRESULT SetOperandQuality(ZORBaseUnknown* operation, ZORISpecAttrKey* key, ZORAttrInOut quality) {
  return TrevalonAttributesServices::SwapQualityAttribute(operation, key, quality,
                                                          ZORFmSwapQualityAttributeMode_Default);
}

}  // namespace

HRESULT TrevalonBooleanOperationCFSServices::Freeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key) {
  return operation && key ? SetOperandQuality(operation, key, sp_NEUTRAL) : ArgumentError();
}

HRESULT TrevalonBooleanOperationCFSServices::UnFreeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key) {
  return operation && key ? SetOperandQuality(operation, key, sp_IN) : ArgumentError();
}

HRESULT TrevalonBooleanOperationCFSServices::IsFrozen(ZORBaseUnknown* operation, ZORISpecAttrKey* key,
                                                      ZORBoolean& frozen) {
  frozen = FALSE;
  if (!operation || !key) return ArgumentError();
  return TrevalonAttributesServices::IsValidQualityAttribute(operation, key, sp_NEUTRAL, frozen);
}

HRESULT TrevalonBooleanOperationCFSServices::OptimizeUpdate(ZORBaseUnknown* operation) {
  if (!operation) return ArgumentError();
  ZORBoolean optimize = FALSE, frozen = FALSE, full = TRUE;
  ZORISpecAttrKey_var key;
  if (Failed(OptimizeUpdateForRemove(operation, optimize)) ||
      Failed(Operations::GetSecondOperandAttrKey(operation, &key.Receive()))) {
    return E_FAIL;
  }
  // Only operations that remove are frozen: as long as the first operand is empty, they have nothing to do.
  if (optimize) {
    ZORISpecObject_var first;
    if (Failed(Operations::GetFirstOperand(operation, &first.Receive())) || !first) return E_FAIL;
    first->Update(nullptr);
    if (Failed(IsFull(operation, first, full))) return E_FAIL;
  }
  if (Failed(IsFrozen(operation, key, frozen))) return E_FAIL;
  if (full) return frozen ? UnFreeze(operation, key) : S_OK;
  return frozen ? S_OK : Freeze(operation, key);
}

HRESULT TrevalonBooleanOperationCFSServices::OptimizeUpdateForRemove(ZORBaseUnknown* operation,
                                                                     ZORBoolean& optimize) {
  optimize = FALSE;
  if (!operation) return ArgumentError();
  ZORMbiBooleanOperationType type = ZORMbiBooleanOperationType_None;
  if (Failed(Operations::GetBooleanOperationType(operation, type))) return E_FAIL;
  if (type == ZORMbiBooleanOperationType_Remove) {
    optimize = TrevalonDynamicFlagsServices::OptimRemoveUpdateForDebug();
  }
  return S_OK;
}

HRESULT TrevalonBooleanOperationCFSServices::UnsetUpdateOptimization(ZORBaseUnknown* operation) {
  if (!operation) return ArgumentError();
  ZORISpecAttrKey_var key;
  const HRESULT found = Operations::GetSecondOperandAttrKey(operation, &key.Receive());
  return Failed(found) ? E_FAIL : UnFreeze(operation, key);
}

HRESULT TrevalonBooleanOperationCFSServices::IsFull(ZORBaseUnknown* operation, ZORBaseUnknown* operand,
                                                    ZORBoolean& full) {
  full = TRUE;
  if (!operation || !operand) return ArgumentError();
  ZORBoolean hasScope = FALSE;
  if (Failed(TrevalonGNServices::HasAScope(operand, hasScope))) return E_FAIL;
  if (hasScope) return S_OK;
  // An operand without body may still get one if it was never built.
  return Failed(NeverBuilded(operand, full)) ? E_FAIL : S_OK;
}

HRESULT TrevalonBooleanOperationCFSServices::NeverBuilded(ZORBaseUnknown* feature, ZORBoolean& never) {
  never = TRUE;
  if (!feature) return ArgumentError();
  // Most builds store their algorithm configuration in the feature. So a feature with one counts as built.
  const ZORIAlgorithmConfiguration_var configuration(
      TrevalonBasicServices::GetMasterFeature(feature, ZORMfMasterType_Owner));
  int status = ZORMfAlgoConfigStatus_NoAttribute;
  if (!configuration || Failed(configuration->GetConfigurationStatus(status))) return E_FAIL;
  if (status == ZORMfAlgoConfigStatus_Stored) never = FALSE;
  return S_OK;
}

HRESULT TrevalonBooleanOperationCFSServices::IsAValidElemToAggregateInBooleanOperation(
    ZORBaseUnknown* operation, ZORBaseUnknown*, ZORBoolean& valid) {
  valid = operation ? TRUE : FALSE;
  return operation ? S_OK : ArgumentError();
}
