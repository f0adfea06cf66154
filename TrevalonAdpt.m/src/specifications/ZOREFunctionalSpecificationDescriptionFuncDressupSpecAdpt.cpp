#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"

#include "ArgumentError.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonServices.h"

// A dress-up has no results itself: those are made by its elementary specifications.
HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetOperandsToConnect(
    ZORListValZORUnicodeString&) {
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetFunctionalResultToConnect(
    const ZORUnicodeString&, ZORBaseUnknown** frtc) {
  if (frtc) *frtc = nullptr;
  return S_FALSE;
}

HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetOutShapeAttrKeys(
    ZORListValZORISpecAttrKey_var&) {
  return S_FALSE;
}

HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetOutShapeAttrKey(
    const ZORUnicodeString& operand, ZORISpecAttrKey** key) {
  if (!key || operand.IsEmpty()) return ArgumentError();
  *key = nullptr;
  return S_FALSE;
}

HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetCFEType(ZORBaseUnknown* element,
                                                                              ZORFmCFEType& type) {
  return TrevalonCFEInternalServices::GetCFEType(element, type);
}

HRESULT ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt::GetOperandName(ZORBaseUnknown* element,
                                                                                  ZORUnicodeString& operand,
                                                                                  ZORBaseUnknown** cfe) {
  return TrevalonServices::GetOperandName(element, operand, cfe);
}
