// Boolean operation inside a combining shape: its kind and its operands.
#pragma once

#include "ZORInterface.h"
#include "ZORMbiBooleanOperationType.h"

class ZORICFS;

class ZORIGenericBooleanOperationCFS : public ZORInterface<ZORIGenericBooleanOperationCFS> {
 public:
  // Reads the stored kind of operation. E_FAIL and 0 when there is none.
  virtual HRESULT GetBooleanOperationType(ZORMbiBooleanOperationType& type) const = 0;
  // These two give an operand of the operation; E_FAIL and null when it is missing.
  virtual HRESULT GetFirstOperand(ZORBaseUnknown** operand) const = 0;
  virtual HRESULT GetSecondOperand(ZORBaseUnknown** operand) const = 0;
  // Gives the combining shape that the operation belongs to.
  virtual HRESULT GetCFS(ZORICFS** cfs) const = 0;
};
using ZORIGenericBooleanOperationCFS_var = ZORHandle<ZORIGenericBooleanOperationCFS>;
