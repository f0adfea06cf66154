// Tells which attributes of specifications and of their input handles users see as parameters.
#include "ZOREMbiParameterMngtFmAdpt.h"
#include "ZORExtension.h"

class ZOREMbiParameterMngtFuncElem
    : public ZORExtension<ZOREMbiParameterMngtFuncElem, ZOREMbiParameterMngtFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMbiParameterMngt::MetaObject,
                                     {"FunctionalSpecification", "FunctionalSpecificationQORGeom",
                                      "ElementaryFunctionalSpecification", "FMInputHandle"}};
};
ZOR_REGISTER_BOA(ZORIMbiParameterMngt, ZOREMbiParameterMngtFuncElem)
