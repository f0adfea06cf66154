// Tells what a prism specification does with the solid (its one operand, which the designer chooses), and
// which attribute holds its result. Derive from this class for types with the same attributes.
#pragma once

#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"

class ZOREFunctionalSpecificationDescriptionPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPrism,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"PrismSpecification"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override;
  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override;
  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override;
  // Gives the attribute also while it is empty, so that a result can be put there.
  HRESULT GetOutShapeAttrKey(const ZORUnicodeString& operand, ZORISpecAttrKey** key) override;
  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, ZORBoolean& answer) override;
  // Lists what designers see as parameters.
  HRESULT GetExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys) override;

 protected:
  // The attribute that holds the result for an operand; null when there is none.
  virtual const char* GetShapeAttribute(const ZORUnicodeString& operand);
};
