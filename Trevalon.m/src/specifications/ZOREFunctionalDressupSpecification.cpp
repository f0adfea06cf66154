// Lists the elementary specifications of a dress-up.
#include "TrevalonEFSInternalServices.h"
#include "ZORExtension.h"
#include "ZORIFunctionalDressupSpecification.h"

class ZOREFunctionalDressupSpecification
    : public ZORExtension<ZOREFunctionalDressupSpecification, ZORIFunctionalDressupSpecification> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFunctionalDressupSpecification::MetaObject, {"FunctionalDressupSpecification"}};

  HRESULT GetListOfElementaryFuncSpecs(ZORListValZORBaseUnknown_var*& efs) override {
    return TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(this, efs);
  }
};
ZOR_REGISTER_BOA(ZORIFunctionalDressupSpecification, ZOREFunctionalDressupSpecification)
