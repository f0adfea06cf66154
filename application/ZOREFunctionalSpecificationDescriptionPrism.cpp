#include "ZOREFunctionalSpecificationDescriptionPrism.h"

#include "ArgumentError.h"
#include "KeyNamed.h"
#include "Operands.h"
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
  operands.Append(GetOperand());
  return S_OK;
}

HRESULT Self::GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) {
  if (!frtc) return ArgumentError();
  *frtc = nullptr;
  if (operand != GetOperand()) return S_FALSE;
  const ZORISpecAttrAccess_var access(this);
  ZORISpecObject_var result;
  access->GetSpecObject(KeyNamed(access, prism::Shape), 0, result.Receive());
  *frtc = result.Detach();
  return S_OK;
}

HRESULT Self::GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  *key = nullptr;
  if (operand == GetOperand()) *key = KeyNamed(ZORISpecAttrAccess_var(this), prism::Shape).Detach();
  return S_OK;
}

HRESULT Self::IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) {
  answer = FALSE;
  if (!key) return ArgumentError();
  answer = key->GetName() == prism::Shape;
  return S_OK;
}

HRESULT Self::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  keys.Append(KeyNamed(ZORISpecAttrAccess_var(this), prism::Height));
  return S_OK;
}

ZORUnicodeString Self::GetOperand() {
  const ZORISpecAttrAccess_var access(this);
  const ZORUnicodeString chosen = access->GetString(KeyNamed(access, prism::Operand));
  return chosen.IsEmpty() ? operand::Added : chosen;
}
