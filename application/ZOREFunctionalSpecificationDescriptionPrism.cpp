#include "ZOREFunctionalSpecificationDescriptionPrism.h"

#include "ArgumentError.h"
#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZORISpecObject.h"

using Self = ZOREFunctionalSpecificationDescriptionPrism;

ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrism)

HRESULT Self::GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) {
  catalog = "ZORWNTCFS.feat";
  type = "ThinPrtCFS";
  return S_OK;
}

HRESULT Self::GetOperandsToConnect(ZORListValZORUnicodeString& operands) {
  operands.Append(ReadOperand(this));
  return S_OK;
}

HRESULT Self::GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) {
  if (!frtc) return ArgumentError();
  *frtc = nullptr;
  const char* const shape = GetShapeAttribute(operand);
  if (!shape) return S_FALSE;
  const ZORISpecAttrAccess_var access(this);
  ZORISpecObject_var result;
  access->GetSpecObject(KeyNamed(access, shape), 0, result.Receive());
  *frtc = result.Detach();
  return S_OK;
}

HRESULT Self::GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  const char* const shape = GetShapeAttribute(operand);
  *key = shape ? KeyNamed(ZORISpecAttrAccess_var(this), shape).Detach() : nullptr;
  return S_OK;
}

HRESULT Self::IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) {
  answer = FALSE;
  if (!key) return ArgumentError();
  answer = key->GetName() == prism::Shape || key->GetName() == prism::RemovedShape;
  return S_OK;
}

HRESULT Self::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), prism::Height));
  return S_OK;
}

const char* Self::GetShapeAttribute(const ZORUnicodeString& operand) {
  return operand == ReadOperand(this) ? prism::Shape : nullptr;
}
