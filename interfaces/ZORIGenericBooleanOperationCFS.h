// Boolean operation inside a combining shape: its kind and its operands.
#pragma once

#include "ZORInterface.h"
#include "ZORMbiBooleanOperationType.h"

class ZORICFS;

class ZORIGenericBooleanOperationCFS : public ZORInterface<ZORIGenericBooleanOperationCFS> {
 public:
  // Stored kind, at least 1; else E_FAIL with 0.
  virtual HRESULT GetBooleanOperationType(ZORMbiBooleanOperationType& type) const = 0;
  // E_FAIL and null when empty.
  virtual HRESULT GetFirstOperand(ZORBaseUnknown** operand) const = 0;
  virtual HRESULT GetSecondOperand(ZORBaseUnknown** operand) const = 0;
  // Combining shape that holds it.
  virtual HRESULT GetCFS(ZORICFS** cfs) const = 0;
};
using ZORIGenericBooleanOperationCFS_var = ZORHandle<ZORIGenericBooleanOperationCFS>;
