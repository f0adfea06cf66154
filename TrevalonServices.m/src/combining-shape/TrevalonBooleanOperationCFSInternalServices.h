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

  // The feature whose body is combined. S_FALSE when there is none: a solid element that holds nothing, for
  // example, has no result. For the first operand of a surfacic operation, a missing feature is E_FAIL.
  static HRESULT GetFirstOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperand(ZORBaseUnknown* operation, ZORISpecObject** operand);
  // The bodies of the operands. Null, which is no failure, when an operand has no result.
  static HRESULT GetBodyFirstOperand(ZORBaseUnknown* operation, ZORBody_var& body);
  static HRESULT GetBodySecondOperand(ZORBaseUnknown* operation, ZORBody_var& body);
  // The operands that the operation itself stores. E_FAIL when there is none.
  static HRESULT GetFirstOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperandBO(ZORBaseUnknown* operation, ZORISpecObject** operand);
  static HRESULT GetSecondOperandAttrKey(ZORBaseUnknown* operation, ZORISpecAttrKey** key);
  // Stores the operand. It must come from the combining shape of the operation, or have no father yet. An
  // operand that is stored mustn't contain the operation. A solid operation stores no first operand: then the
  // answer is S_FALSE.
  static HRESULT SetFirstOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  static HRESULT SetSecondOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  // Like SetSecondOperandBO, but also tells the operation's observers that it has a new operand. An operation
  // that removes is frozen, too (see TrevalonBooleanOperationCFSServices.h).
  static HRESULT SetSecondOperand(ZORBaseUnknown* operation, ZORBaseUnknown* operand);

  // Makes an operation and puts it into the combining shape. `operation` and the texts may be null.
  // A solid operation goes behind `firstOperand`, or inside it if that is an element or the combining shape.
  // Without `firstOperand` it goes into `place`: an element, or the combining shape itself.
  // A surfacic operation goes into `place`. If that is null, it goes behind `firstOperand`, which then
  // mustn't be an element. A failure leaves nothing behind.
  static HRESULT InstanciateGenericBooleanOperationCFS(
      ZORBaseUnknown* cfsOwner, ZORBaseUnknown* place, ZORBaseUnknown* firstOperand,
      ZORBaseUnknown* secondOperand, ZORMbiBooleanOperationType type, const ZORUnicodeString* catalog,
      const ZORUnicodeString* startup, const ZORUnicodeString* clientId, ZORBaseUnknown** operation);
  // Makes the feature that carries the result of a solid operation. The operation's Instanciate calls it.
  static HRESULT CreateBooleanOperationPrtCFSResultOut(ZORBaseUnknown* operation);
  // Stores the algorithm configuration in the operation.
  static HRESULT CopyAlgorithmConfiguration(ZORBaseUnknown* operation,
                                            const ZORSoftwareConfiguration* configuration);

 private:
  static HRESULT CheckOperandBO(ZORBaseUnknown* operation, ZORBaseUnknown* operand, ZORBoolean& accepted);
  static HRESULT InsertInCFS(ZORBaseUnknown* operation, ZORBaseUnknown* firstOperand, ZORBaseUnknown* place);
  static HRESULT ConfigureSecondOperand(ZORBaseUnknown* operation, ZORBaseUnknown* operand);
  static HRESULT InitForRemoveOptimization(ZORBaseUnknown* operation);
};
