#include "TrevalonBooleanOperationCFSInternalServices.h"

#include "ArgumentError.h"
#include "ResultKinds.h"
#include "TrevalonBasicServices.h"
#include "TrevalonKeysServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORKeySetTrevalonFeatures.h"

namespace {

HRESULT ReadOperand(ZORBaseUnknown* operation, ZORISpecAttrKey* (*getKey)(ZORISpecAttrAccess*),
                    ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  *operand = nullptr;
  const ZORISpecAttrAccess_var access(operation);
  if (access) access->GetSpecObject(getKey(access), 0, *operand);
  return *operand ? S_OK : E_FAIL;
}

}  // namespace

HRESULT TrevalonBooleanOperationCFSInternalServices::IsAGenericBooleanOperationCFS(
    ZORBaseUnknown* element, ZORBoolean& answer, const ZORFmResultType& type) {
  answer = FALSE;
  if (!element) return ArgumentError();
  static const ResultKinds kinds{
      {"BooleanOperationPrtCFS", {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Solid}},
      {"BooleanOperationQORGeomCFS",
       {ZORFmResultType_Any, ZORFmResultType_WithResult, ZORFmResultType_Surfacic}}};
  return kinds.Test(element, type, answer);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetBooleanOperationType(
    ZORBaseUnknown* operation, ZORMbiBooleanOperationType& type) {
  type = ZORMbiBooleanOperationType_None;
  if (!operation) return ArgumentError();
  const ZORISpecAttrAccess_var access(operation);
  if (!access) return E_FAIL;
  const int stored =
      access->GetInteger(TrevalonKeysServices::GetKey_GenericBooleanOperation_BooleanOperationType(access));
  if (stored <= 0) return E_FAIL;
  type = static_cast<ZORMbiBooleanOperationType>(stored);
  return S_OK;
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetFirstOperand(ZORBaseUnknown* operation,
                                                                     ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  ZORBoolean surfacic = FALSE;
  IsAGenericBooleanOperationCFS(operation, surfacic, ZORFmResultType_Surfacic);
  return surfacic ? GetFirstOperandBO(operation, operand)
                  : TrevalonBasicServices::GetResultIn(operation, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetSecondOperand(ZORBaseUnknown* operation,
                                                                      ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  *operand = nullptr;
  ZORISpecObject_var stored;
  GetSecondOperandBO(operation, &stored.Receive());
  ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(stored, FALSE);
  return HandOut(result, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetFirstOperandBO(ZORBaseUnknown* operation,
                                                                       ZORISpecObject** operand) {
  return ReadOperand(operation, &ZORKeySetTrevalonFeatures::GetKeyBooleanOperationQORGeomCFS_FirstOperandBO,
                     operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetSecondOperandBO(ZORBaseUnknown* operation,
                                                                        ZORISpecObject** operand) {
  return ReadOperand(operation, &TrevalonKeysServices::GetKey_GenericBooleanOperation_SecondOperandBO,
                     operand);
}
