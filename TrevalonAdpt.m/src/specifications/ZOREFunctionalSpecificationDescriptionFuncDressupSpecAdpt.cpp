#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"

#include "ArgumentError.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonServices.h"

using Self = ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt;

HRESULT Self::GetOperandsToConnect(ZORListValZORUnicodeString&) { return S_OK; }

HRESULT Self::GetFunctionalResultToConnect(const ZORUnicodeString&, ZORBaseUnknown** frtc) {
  if (frtc) *frtc = nullptr;
  return S_FALSE;
}

HRESULT Self::GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var&) { return S_FALSE; }

HRESULT Self::GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) {
  if (!key || operand.IsEmpty()) return ArgumentError();
  *key = nullptr;
  return S_FALSE;
}

HRESULT Self::GetCFEType(ZORBaseUnknown* element, ZORFmCFEType& type) {
  return TrevalonCFEInternalServices::GetCFEType(element, type);
}

HRESULT Self::GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand, ZORBaseUnknown** cfe) {
  return TrevalonServices::GetOperandName(element, operand, cfe);
}
