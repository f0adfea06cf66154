// Lists the specifications inside a user-defined one. The other operations answer E_NOTIMPL: all dress-ups
// and inputs inside are kept, and attributes that link elements inside become neutral.
#include "TrevalonUDFServices.h"
#include "ZORExtension.h"
#include "ZORIUDFFunctionalSpecification.h"

class ZOREUDFFunctionalSpecification
    : public ZORExtension<ZOREUDFFunctionalSpecification, ZORIUDFFunctionalSpecification> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIUDFFunctionalSpecification::MetaObject, {"UdfFunctionalSpecification"}};

  HRESULT GetListOfFunctionalSpecifications(int, ZORListValZORBaseUnknown_var*& specifications) override {
    specifications = nullptr;
    return TrevalonUDFServices::GetListOfUDFFunctionalElements(GetImpl(), specifications,
                                                               ZORFmFunctionalType_FunctionalSpecification);
  }
  HRESULT IsElementaryFuncSpecToKeep(ZORIElementaryFunctionalSpecification*, ZORBaseUnknown*,
                                     ZORSoftwareConfiguration*, ZORBoolean&, ZORBoolean&) override {
    return E_NOTIMPL;
  }
  HRESULT IsInputHandleToKeep(ZORIFmInputHandle*, ZORBaseUnknown*, ZORSoftwareConfiguration*,
                              ZORBoolean&) override {
    return E_NOTIMPL;
  }
  HRESULT IsUserAttributeToNeutral(ZORBaseUnknown*, const ZORUnicodeString&, ZORBoolean&) override {
    return E_NOTIMPL;
  }
};
ZOR_REGISTER_BOA(ZORIUDFFunctionalSpecification, ZOREUDFFunctionalSpecification)
