// Lists the specifications inside an instance of a template. The instance keeps all their dress-ups and
// inputs, as the operations that could leave some out answer E_NOTIMPL.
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
