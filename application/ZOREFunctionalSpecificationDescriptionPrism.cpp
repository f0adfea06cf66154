/*
 * Answers for a specification with one result, kept under one attribute name. ReadOperand is asked
 * for the chosen operand on every call, and GetShapeAttribute compares the caller's operand with
 * it. The lookups of the result and of its key both go through that comparison, so an override of
 * it changes both.
 */
#include "ZOREFunctionalSpecificationDescriptionPrism.h"

#include "ArgumentError.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZORISpecObject.h"

ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrism)

HRESULT ZOREFunctionalSpecificationDescriptionPrism::GetDefaultCFS(ZORUnicodeString& catalog,
                                                                   ZORUnicodeString& type) {
  catalog = "ZORWNTCFS.feat";
  type = "ThinPrtCFS";
  return S_OK;
}

// Lists the chosen operand whether or not a result exists for it yet, and keeps what the list
// already holds.
HRESULT ZOREFunctionalSpecificationDescriptionPrism::GetOperandsToConnect(
    ZORListValZORUnicodeString& operands) {
  operands.Append(ReadOperand(this));
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionPrism::GetFunctionalResultToConnect(
    const ZORUnicodeString& operand, ZORBaseUnknown** frtc) {
  if (!frtc) return ArgumentError();
  *frtc = nullptr;
  const char* const shape = GetShapeAttribute(operand);
  // The designer has chosen another operand.
  if (!shape) return S_FALSE;
  const ZORISpecAttrAccess_var access(this);
  ZORISpecObject_var result;
  access->GetSpecObject(KeyNamed(access, shape), 0, result.Receive());
  *frtc = result.Detach();
  return S_OK;
}

// Returns S_OK also with a null key, which tells the caller that the operand has no attribute
// here.
HRESULT ZOREFunctionalSpecificationDescriptionPrism::GetOutShapeAttrKey(const ZORUnicodeString& operand,
                                                                        ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  const char* const shape = GetShapeAttribute(operand);
  *key = shape ? KeyNamed(ZORISpecAttrAccess_var(this), shape).Detach() : nullptr;
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionPrism::IsOutShapeAttrKey(ZORISpecAttrAccess*,
                                                                       ZORISpecAttrKey* key,
                                                                       ZORBoolean& answer) {
  answer = FALSE;
  if (!key) return ArgumentError();
  // Only the name is compared, so the access isn't needed and may be null.
  answer = key->GetName() == prism::Shape;
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionPrism::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), prism::Height));
  return S_OK;
}

const char* ZOREFunctionalSpecificationDescriptionPrism::GetShapeAttribute(const ZORUnicodeString& operand) {
  return operand == ReadOperand(this) ? prism::Shape : nullptr;
}
