/*
 * Names the catalog and type that a chamfer uses by default, and takes all its other behaviour
 * from the dress-up adapter. The registration ties the class to the interface for the type listed
 * in Info.
 */
#include "ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt.h"
#include "ZORExtension.h"

// A chamfer has no result of its own: its elementary specifications have.
class ZOREFunctionalSpecificationDescriptionChamfer
    : public ZORExtension<ZOREFunctionalSpecificationDescriptionChamfer,
                          ZOREFunctionalSpecificationDescriptionFuncDressupSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalSpecificationDescription::MetaObject, {"ChamferSpecification"}};

  HRESULT GetDefaultCFS(ZORUnicodeString& catalog, ZORUnicodeString& type) override {
    catalog = "Chamfers.feat";
    type = "DressedPrtCFS";
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalSpecificationDescription, ZOREFunctionalSpecificationDescriptionChamfer)
