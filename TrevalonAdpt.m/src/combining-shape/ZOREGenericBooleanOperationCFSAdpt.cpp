#include "ZOREGenericBooleanOperationCFSAdpt.h"

#include "ArgumentError.h"
#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "TrevalonCFSServices.h"
#include "ZORISpecObject.h"

using Operations = TrevalonBooleanOperationCFSInternalServices;

namespace {

HRESULT GetOperand(HRESULT (*get)(ZORBaseUnknown*, ZORISpecObject**), ZORBaseUnknown* operation,
                   ZORBaseUnknown** operand) {
  if (!operand) return ArgumentError();
  *operand = nullptr;
  ZORISpecObject_var found;
  if (Failed(get(operation, &found.Receive())) || !found) return E_FAIL;
  ZORBaseUnknown_var object(found);
  return HandOut(object, operand);
}

}  // namespace

HRESULT ZOREGenericBooleanOperationCFSAdpt::GetBooleanOperationType(ZORMbiBooleanOperationType& type) const {
  type = ZORMbiBooleanOperationType_None;
  return Operations::GetBooleanOperationType(GetImpl(), type);
}
HRESULT ZOREGenericBooleanOperationCFSAdpt::GetFirstOperand(ZORBaseUnknown** operand) const {
  return GetOperand(&Operations::GetFirstOperand, GetImpl(), operand);
}
HRESULT ZOREGenericBooleanOperationCFSAdpt::GetSecondOperand(ZORBaseUnknown** operand) const {
  return GetOperand(&Operations::GetSecondOperand, GetImpl(), operand);
}
HRESULT ZOREGenericBooleanOperationCFSAdpt::GetCFS(ZORICFS** cfs) const {
  if (!cfs) return ArgumentError();
  *cfs = nullptr;
  return TrevalonCFSServices::GetCFS(GetImpl(), cfs, "");
}
