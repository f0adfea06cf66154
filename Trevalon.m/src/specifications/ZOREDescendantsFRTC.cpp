// Children of functional results to connect. Constraints belong to the specification that hands over the result.
#include "TrevalonFunctionalSpecificationServices.h"
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"
#include "ZORICst.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

class ZOREDescendantsFRTC : public ZORExtension<ZOREDescendantsFRTC, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIDescendants::MetaObject, {"FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};

  ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child) override {
    if (!ZORICst_var(child)) return nullptr;
    ZORIFunctionalSpecification_var specification;
    TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(this, &specification.Receive());
    return specification;
  }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsFRTC)
