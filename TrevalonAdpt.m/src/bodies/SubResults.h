// Makes and keeps the functional sub results of combining shapes and functional specifications. The
// `describer` of these functions is the combining shape itself, or the description of the specification.
#pragma once

#include "ArgumentError.h"
#include "ForEach.h"
#include "MadeSubResult.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "ZORIFunctionalSubResult.h"
#include "ZORISpecAttrKey.h"

// Makes a sub result. Without catalog and startup, it gets the type that its owner tells. After a failure,
// nothing of the sub result stays in the document.
template <class Describer>
HRESULT MakeSubResult(Describer& describer, const ZORUnicodeString& operand, ZORBaseUnknown* father,
                      ZORMbiPositionForInsertion position, const ZORUnicodeString* catalog,
                      const ZORUnicodeString* startup, ZORIFunctionalSubResult** result) {
  if (!result) return ArgumentError();
  *result = nullptr;
  MadeSubResult made;
  const HRESULT created = TrevalonFunctionalResultInternalServices::CreateFunctionalSubResult(
      &describer, operand, father, position, &made.Receive(), catalog, startup);
  if (Failed(created) || !made.Get()) return E_FAIL;
  const HRESULT managed = describer.ManageFunctionalSubResult(operand, made.Get());
  if (Failed(managed)) return E_FAIL;
  made.HandOut(result);
  return managed;
}

// Adds the sub result to the list of its owner, and links it to the operand.
template <class Describer>
HRESULT RegisterSubResult(Describer& describer, const ZORUnicodeString& operand,
                          ZORIFunctionalSubResult* result) {
  using Results = TrevalonFunctionalResultInternalServices;
  if (!result) return ArgumentError();
  if (Failed(Results::RegisterInSubResultList(&describer, result, nullptr)) ||
      Failed(Results::ManageFunctionalSubResultOperandName(result, operand))) {
    return E_FAIL;
  }
  const auto key = ZORISpecAttrKey_var::Adopt(Results::GetFunctionalSubResultOperandNameKey(result));
  return key ? describer.ManageSubResultLink(operand, result, key) : E_FAIL;
}

// Adapts each sub result to whether there is a shape for its operand. `mode` has bits of
// ZORFmManageFuncResultMode.
inline HRESULT ManageSubResults(const ZORListValZORBaseUnknown_var& results, unsigned int mode) {
  return ForEach(results, [mode](ZORBaseUnknown& object) {
    const ZORIFunctionalSubResult_var result(&object);
    return result ? result->ManageSubResult(mode) : E_FAIL;
  });
}
