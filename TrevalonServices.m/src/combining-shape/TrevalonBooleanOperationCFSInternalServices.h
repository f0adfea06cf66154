// Generic boolean operations of combining shapes: services that only the library itself uses.
//
// A solid operation stands in the chain of shapes: its first operand is the result before it. A surfacic one
// stores both operands.
#pragma once

#include "ZORFmResultType.h"
#include "ZORHandle.h"
#include "ZORMbiBooleanOperationType.h"

class ZORBody;
using ZORBody_var = ZORHandle<ZORBody>;
class ZORISpecAttrKey;
class ZORISpecObject;
class ZORSoftwareConfiguration;
class ZORUnicodeString;

class TrevalonBooleanOperationCFSInternalServices {
 public:
  static HRESULT IsAGenericBooleanOperationCFS(ZORBaseUnknown* element, ZORBoolean& answer,
                                               const ZORFmResultType& type);

  // The stored kind of operation, such as "Remove". E_FAIL and None when there is none.
  static HRESULT GetBooleanOperationType(ZORBaseUnknown* operation, ZORMbiBooleanOperationType& type);
  static HRESULT SetBooleanOperationType(ZORBaseUnknown* operation, ZORMbiBooleanOperationType type);

  // The features whose bodies are combined. When the operand is missing, the answer is S_FALSE; for the first
  // operand of a surfacic operation, it is E_FAIL.
  static HRESULT GetFirstOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  // The bodies of the operands. Null, which is no failure, when an operand has no result.
  static HRESULT GetBodyFirstOperand(ZORBaseUnknown* operation, ZORBody_var& body);
  static HRESULT GetBodySecondOperand(ZORBaseUnknown* operation, ZORBody_var& body);
  // The operands that the operation itself stores. E_FAIL when there is none.
  static HRESULT GetFirstOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperandAttrKey(ZORBaseUnknown* operation, ZORISpecAttrKey** key);
  // The operand must come from the combining shape of the operation, or lie nowhere yet, and mustn't contain
  // the operation. S_FALSE for the first operand of a solid operation, which stores none.
  static HRESULT SetFirstOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  static HRESULT SetSecondOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  // Stores the operand, and makes the operation ready to be updated with it.
  static HRESULT SetSecondOperand(ZORBaseUnknown* operation, ZORBaseUnknown* operand);

  // Makes an operation behind the first operand. When this operand is an element or the combining shape, the
  // operation goes inside it. For surfaces, or without first operand, the operation goes to `place`: an
  // element of the combining shape, or the shape itself. Catalog, startup, client id and `operation` may be
  // null. A failure leaves nothing in the document.
  static HRESULT InstanciateGenericBooleanOperationCFS(
      ZORBaseUnknown* cfsOwner, ZORBaseUnknown* place, ZORBaseUnknown* firstOperand,
      ZORBaseUnknown* secondOperand, ZORMbiBooleanOperationType type, const ZORUnicodeString* catalog,
      const ZORUnicodeString* startup, const ZORUnicodeString* clientId, ZORBaseUnknown** operation);
  // Makes the feature that carries the result of a solid operation. To be called right after the operation
  // was made.
  static HRESULT CreateBooleanOperationPrtCFSResultOut(ZORBaseUnknown* operation);
  // Stores the configuration that the operation was built with.
  static HRESULT CopyAlgorithmConfiguration(ZORBaseUnknown* operation,
                                            const ZORSoftwareConfiguration* configuration);

 private:
  static HRESULT CheckOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand, ZORBoolean& accepted);
  static HRESULT InsertInCFS(ZORBaseUnknown* operation, ZORBaseUnknown* firstOperand, ZORBaseUnknown* place);
  static HRESULT ConfigureSecondOperand(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  static HRESULT InitForRemoveOptimization(ZORBaseUnknown* operation);
};
