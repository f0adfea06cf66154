// Tells which results a modifier has. While it is off it gives back all that it modifies, so it has several:
// the `out` attribute that is named after an operand of its body holds the result for this operand. If the
// attributes of your type have other names, derive a class and override GetOperandOf.
#pragma once

#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"

class ZOREFunctionalSpecificationDescriptionModifier
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionModifier,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ModifierSpecification"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override;
  // Makes the results that are missing.
  HRESULT ComputeOperandsToConnect() override;
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) override;

 protected:
  virtual ZORUnicodeString GetOperandOf(const ZORUnicodeString& outAttribute);
};
