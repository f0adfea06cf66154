#include "TrevalonBooleanOperationCFSInternalServices.h"
#include "Attribute.h"

#include <cstdlib>
#include <memory>

#include "Ancestors.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "MadeFeature.h"
#include "NewFeature.h"
#include "ResultKinds.h"
#include "Says.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBooleanOperationCFSServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonKeysServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORICFE.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIFmInit.h"
#include "ZORIGenericBooleanOperationCFS.h"
#include "ZORIMechanicalVisu.h"
#include "ZORIModelEvents.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORKeySetTrevalonFeatures.h"
#include "ZORMbiAttribute.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

using Optimization = TrevalonBooleanOperationCFSServices;

namespace {

using GetKey = ZORISpecAttrKey* (*)(ZORISpecAttrAccess* operation);
constexpr GetKey GetFirstOperandKey =
    &ZORKeySetTrevalonFeatures::GetKeyBooleanOperationQORGeomCFS_FirstOperandBO;
constexpr GetKey GetSecondOperandKey = &TrevalonKeysServices::GetKey_GenericBooleanOperation_SecondOperandBO;

HRESULT ReadOperand(ZORBaseUnknown* operation, GetKey getKey, ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  *operand = nullptr;
  const ZORISpecAttrAccess_var access(operation);
  if (access) access->GetSpecObject(getKey(access), 0, *operand);
  return *operand ? S_OK : E_FAIL;
}

// Refuses an operand that contains the operation: such an operand couldn't be built first.
HRESULT StoreOperand(ZORBaseUnknown* operation, GetKey getKey, ZORBaseUnknown* operand) {
  const ZORISpecAttrAccess_var access(operation);
  const ZORISpecObject_var feature(operand);
  if (!access || !feature) return E_FAIL;
  ZORBoolean containsIt = feature == operation ? TRUE : FALSE;
  if (!containsIt) TrevalonBasicServices::IsAChildOf(operation, feature, containsIt);
  return containsIt ? E_FAIL : access->SetSpecObject(getKey(access), feature);
}

using GetOperand = HRESULT (*)(ZORBaseUnknown* operation, ZORISpecObject** operand);

// Reads the body of the operand. S_FALSE from `getOperand` means that the operation may lack this operand:
// then there is no body, which is no failure.
HRESULT ReadOperandBody(ZORBaseUnknown* operation, GetOperand getOperand, ZORBody_var& body) {
  body = nullptr;
  if (!operation) return ArgumentError();
  ZORISpecObject_var operand;
  const HRESULT found = getOperand(operation, &operand.Receive());
  if (Failed(found)) return E_FAIL;
  if (operand) return TrevalonGNServices::GetBody(operand, body);
  return found == S_FALSE ? S_OK : E_FAIL;
}

bool CombinesSurfaces(ZORBaseUnknown* operation) {
  return Says(&TrevalonBooleanOperationCFSInternalServices::IsAGenericBooleanOperationCFS, operation,
              ZORFmResultType_Surfacic);
}

ZORISpecObject_var NewOperation(ZORBaseUnknown* cfsOwner, const ZORUnicodeString* catalog,
                                const ZORUnicodeString* startup, const ZORUnicodeString* clientId) {
  if (!catalog || !startup) {
    return NewFeature(cfsOwner, "TrevalonFeatures.feat", "BooleanOperationPrtCFS", "");
  }
  return NewFeature(cfsOwner, *catalog, *startup, clientId ? *clientId : "");
}

}  // namespace

// --- Kind and type ---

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
  const Attribute attribute(
      access, TrevalonKeysServices::GetKey_GenericBooleanOperation_BooleanOperationType(access));
  const int stored = attribute.IsValued() ? access->GetInteger(attribute.key) : 0;
  if (stored <= 0) return E_FAIL;
  type = static_cast<ZORMbiBooleanOperationType>(stored);
  return S_OK;
}

HRESULT TrevalonBooleanOperationCFSInternalServices::SetBooleanOperationType(
    ZORBaseUnknown* operation, ZORMbiBooleanOperationType type) {
  if (!operation) return ArgumentError();
  const ZORISpecAttrAccess_var access(operation);
  if (!access || type == ZORMbiBooleanOperationType_None) return E_FAIL;
  return access->SetInteger(TrevalonKeysServices::GetKey_GenericBooleanOperation_BooleanOperationType(access),
                            type);
}

// --- Operands ---

HRESULT TrevalonBooleanOperationCFSInternalServices::GetFirstOperand(ZORBaseUnknown* operation,
                                                                     ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  // A solid operation stores no first operand: it starts from the result before it.
  return CombinesSurfaces(operation) ? GetFirstOperandBO(operation, operand)
                                     : TrevalonBasicServices::GetResultIn(operation, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetSecondOperand(ZORBaseUnknown* operation,
                                                                      ZORISpecObject** operand) {
  if (!operation || !operand) return ArgumentError();
  *operand = nullptr;
  ZORISpecObject_var stored;
  GetSecondOperandBO(operation, &stored.Receive());
  // The operation stores a feature, such as an element, and combines the result of this feature.
  ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(stored, FALSE);
  return HandOut(result, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetBodyFirstOperand(ZORBaseUnknown* operation,
                                                                         ZORBody_var& body) {
  return ReadOperandBody(operation, &GetFirstOperand, body);
}
HRESULT TrevalonBooleanOperationCFSInternalServices::GetBodySecondOperand(ZORBaseUnknown* operation,
                                                                          ZORBody_var& body) {
  return ReadOperandBody(operation, &GetSecondOperand, body);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetFirstOperandBO(ZORBaseUnknown* operation,
                                                                       ZORISpecObject** operand) {
  return ReadOperand(operation, GetFirstOperandKey, operand);
}
HRESULT TrevalonBooleanOperationCFSInternalServices::GetSecondOperandBO(ZORBaseUnknown* operation,
                                                                        ZORISpecObject** operand) {
  return ReadOperand(operation, GetSecondOperandKey, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::GetSecondOperandAttrKey(ZORBaseUnknown* operation,
                                                                             ZORISpecAttrKey** key) {
  if (!operation || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(operation);
  ZORISpecAttrKey_var found(access ? GetSecondOperandKey(access) : nullptr);
  return found ? HandOut(found, key) : E_FAIL;
}

HRESULT TrevalonBooleanOperationCFSInternalServices::SetFirstOperandBO(ZORBaseUnknown* operation,
                                                                       ZORBaseUnknown* operand) {
  if (!operation || !operand) return ArgumentError();
  if (!Says(&CheckOperandBO, operation, operand)) return E_FAIL;
  // S_FALSE: a solid operation starts from the result before it, and stores no first operand.
  if (!CombinesSurfaces(operation)) return S_FALSE;
  return StoreOperand(operation, GetFirstOperandKey, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::SetSecondOperandBO(ZORBaseUnknown* operation,
                                                                        ZORBaseUnknown* operand) {
  if (!operation || !operand) return ArgumentError();
  if (!Says(&CheckOperandBO, operation, operand)) return E_FAIL;
  return StoreOperand(operation, GetSecondOperandKey, operand);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::SetSecondOperand(ZORBaseUnknown* operation,
                                                                      ZORBaseUnknown* operand) {
  const HRESULT stored = SetSecondOperandBO(operation, operand);
  return Failed(stored) ? E_FAIL : ConfigureSecondOperand(operation, operand);
}

// Whether the operation may take the operand. The operand must belong to the same combining shape, or have no
// father yet, and must be something that can be combined.
HRESULT TrevalonBooleanOperationCFSInternalServices::CheckOperandBO(ZORBaseUnknown* operation,
                                                                    ZORBaseUnknown* operand,
                                                                    ZORBoolean& accepted) {
  accepted = FALSE;
  if (!ZORISpecObject_var(operand)) return E_FAIL;
  ZORBoolean isInSameCFS = TRUE;
  if (FatherOf(operand) && Failed(TrevalonCFSServices::IsInCFS(operand, isInSameCFS, operation)))
    return E_FAIL;
  if (!isInSameCFS) return S_OK;

  const bool surfacic = CombinesSurfaces(operation);
  const bool fits = surfacic ? AnswersAny<ZORICFE, ZORIContribution, ZORIGenericBooleanOperationCFS>(operand)
                             : AnswersAny<ZORICFS, ZORICFE, ZORIGenericBooleanOperationCFS>(operand);
  if (!fits) return surfacic ? TrevalonBasicServices::IsABooleanOperation(operand, accepted) : E_FAIL;
  accepted = TRUE;
  return S_OK;
}

// Freezes the operation if it removes, and tells its observers about the new operand. The operand must be
// something that can be shown; how it is shown doesn't matter.
HRESULT TrevalonBooleanOperationCFSInternalServices::ConfigureSecondOperand(ZORBaseUnknown* operation,
                                                                            ZORBaseUnknown* operand) {
  if (!operation || !operand || Failed(InitForRemoveOptimization(operation))) return E_FAIL;
  const ZORIMechanicalVisu_var shown(operand);
  const ZORIModelEvents_var events(operation);
  if (!shown || !events) return E_FAIL;
  int unread = 0;
  shown->GetVisuMode(unread);
  events->Dispatch(operand->GetImpl());
  return S_OK;
}

// Freezes an operation that removes, so that changes of its second operand don't build it. The next update of
// a solid operation unfreezes it if there is something to remove from. S_FALSE for operations that don't
// remove, and while the runtime flag OptimRemoveUpdateForDebug is off.
HRESULT TrevalonBooleanOperationCFSInternalServices::InitForRemoveOptimization(ZORBaseUnknown* operation) {
  ZORBoolean optimize = FALSE;
  if (Failed(Optimization::OptimizeUpdateForRemove(operation, optimize))) return E_FAIL;
  if (!optimize) return S_FALSE;
  ZORISpecAttrKey_var key;
  if (Failed(GetSecondOperandAttrKey(operation, &key.Receive()))) return E_FAIL;
  return Optimization::Freeze(operation, key);
}

// --- New operations ---

HRESULT TrevalonBooleanOperationCFSInternalServices::InstanciateGenericBooleanOperationCFS(
    ZORBaseUnknown* cfsOwner, ZORBaseUnknown* place, ZORBaseUnknown* firstOperand,
    ZORBaseUnknown* secondOperand, ZORMbiBooleanOperationType type, const ZORUnicodeString* catalog,
    const ZORUnicodeString* startup, const ZORUnicodeString* clientId, ZORBaseUnknown** operation) {
  if (operation) *operation = nullptr;
  if (!cfsOwner || (!place && !firstOperand)) return ArgumentError();
  MadeFeature made(NewOperation(cfsOwner, catalog, startup, clientId));
  const ZORISpecObject_var feature = made.Get();
  if (!feature || !Says(&IsAGenericBooleanOperationCFS, feature, ZORFmResultType_Any) ||
      Failed(SetBooleanOperationType(feature, type)) || Failed(InsertInCFS(feature, firstOperand, place)) ||
      (firstOperand && Failed(SetFirstOperandBO(feature, firstOperand))) ||
      (secondOperand && Failed(SetSecondOperandBO(feature, secondOperand))) ||
      Failed(ZORMfAlgoConfigServices::CreateConfigurationData(feature)) ||
      Failed(TrevalonServices::HideParms(feature)) ||
      (secondOperand && Failed(ConfigureSecondOperand(feature, secondOperand)))) {
    return E_FAIL;
  }
  if (const ZORIFmInit_var application(feature); application && Failed(application->InitAfterInstanciate())) {
    return E_FAIL;
  }
  made.Keep();
  if (!operation) return S_OK;
  ZORBaseUnknown_var newOperation(feature);
  return HandOut(newOperation, operation);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::InsertInCFS(ZORBaseUnknown* operation,
                                                                 ZORBaseUnknown* firstOperand,
                                                                 ZORBaseUnknown* place) {
  if (!operation || (!firstOperand && !place)) return ArgumentError();
  const bool surfacic = CombinesSurfaces(operation);
  const bool atPlace = place && (surfacic || !firstOperand);
  // The three flags mean: the host hasn't been told yet that an insertion begins, the current feature stays
  // as it is, and a solid goes into the chain of the combining shape.
  const HRESULT inserted = TrevalonBasicServices::InsertInProceduralView(
      operation, atPlace ? place : firstOperand, FALSE, FALSE, TRUE,
      atPlace && !surfacic ? ZORMbiPositionForInsertion_InsideFirst : ZORMbiPositionForInsertion_IntoTool);
  // Solid operations form a chain, so their father only depends on the last. Surfacic operations form none:
  // their father must depend on each of them.
  if (surfacic) TrevalonAttributesServices::SwapMfFtrListToInAttribute(FatherOf(operation));
  return inserted;
}

HRESULT TrevalonBooleanOperationCFSInternalServices::CreateBooleanOperationPrtCFSResultOut(
    ZORBaseUnknown* operation) {
  return TrevalonContributionInternalServices::CreateShapeContributionResultOut(operation);
}

HRESULT TrevalonBooleanOperationCFSInternalServices::CopyAlgorithmConfiguration(
    ZORBaseUnknown* operation, const ZORSoftwareConfiguration* configuration) {
  if (!operation || !configuration) return ArgumentError();
  char* buffer = nullptr;
  unsigned int length = 0;
  const HRESULT streamed = configuration->Stream(buffer, length);
  const std::unique_ptr<char, decltype(&std::free)> owned(buffer, &std::free);
  if (Failed(streamed)) return E_FAIL;
  if (length == 0) return S_OK;
  // A single 'O' stands for an old feature, which has no algorithm levels to copy.
  if (length == 1) return *buffer == 'O' ? S_OK : E_FAIL;

  const ZORISpecAttrAccess_var access(operation);
  ZORISpecAttrKey_var key;
  TrevalonAttributesServices::GetAttrKey(operation, MaAlgorithmConfiguration, &key.Receive(), TRUE);
  if (!access || !key) return E_FAIL;
  return access->SetOctetSequence(key, _SEQUENCE_octet(std::vector<unsigned char>(buffer, buffer + length)));
}
