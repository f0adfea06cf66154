// Generic boolean operations of combining shapes, as the library itself asks for them.
#pragma once

#include "ZORBaseUnknown.h"
#include "ZORFmResultType.h"
#include "ZORMbiBooleanOperationType.h"

class ZORISpecObject;

class TrevalonBooleanOperationCFSInternalServices {
 public:
  static HRESULT IsAGenericBooleanOperationCFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                               const ZORFmResultType& type);

  // The stored kind; E_FAIL and None when there is none.
  static HRESULT GetBooleanOperationType(ZORBaseUnknown* operation, ZORMbiBooleanOperationType& type);
  // Features whose bodies are combined; S_FALSE when an operand is missing.
  static HRESULT GetFirstOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  // What the operation's attributes hold; E_FAIL when empty.
  static HRESULT GetFirstOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
};
