#include "KeyNamed.h"
#include "PrismShape.h"
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

// Tells that a prism specification has one operand, and where its result is held.
class ZOREFunctionalSpecificationDescriptionPrism
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionPrism,
                          ZOREFunctionalSpecificationDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"PrismSpecification"}};

  // Prisms go into the solids of thin parts.
  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = "ZORWNTCFS.feat";
    type = "ThinPrtCFS";
    return S_OK;
  }

  HRESULT GetOperandsToConnect(ZORListValZORUnicodeString& operands) override {
    operands.Append(prism::Shape);
    return S_OK;
  }

  HRESULT GetFunctionalResultToConnect(const ZORUnicodeString& operand, ZORBaseUnknown** frtc) override {
    const ZORISpecAttrAccess_var access(this);
    ZORISpecObject_var result;
    access->GetSpecObject(KeyNamed(access, operand), 0, result.Receive());
    *frtc = result.Detach();
    return S_OK;
  }

  HRESULT IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey* key, ZORBoolean& answer) override {
    answer = key->GetName() == prism::Shape;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionPrism)
