// Boolean operations of combining shapes: each tells its kind and its operands.
#pragma once

#include "ZORIGenericBooleanOperationCFS.h"

class ZOREGenericBooleanOperationCFSAdpt : public ZORIGenericBooleanOperationCFS {
 public:
  HRESULT GetBooleanOperationType(ZORMbiBooleanOperationType& type) const override;
  HRESULT GetFirstOperand(ZORBaseUnknown** operand) const override;
  HRESULT GetSecondOperand(ZORBaseUnknown** operand) const override;
  HRESULT GetCFS(ZORICFS** cfs) const override;
};
