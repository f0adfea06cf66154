// What a dressup specification says of itself: it changes what others bring, and has no operand of its own.
// Applications derive from this class for their dressup types.
#pragma once

#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORFmCFEType.h"

class ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt
    : public ZOREFunctionalSpecificationDescriptionAdpt {
 public:
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  HRESULT GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;

  // Type and operand of an element of the combining shape.
  HRESULT GetCFEType(ZORBaseUnknown* element, ZORFmCFEType& type);
  HRESULT GetOperandName(ZORBaseUnknown* element, ZORUnicodeString& operand, ZORBaseUnknown** cfe = nullptr);
};
