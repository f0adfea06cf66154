// Elementary functional specifications.
#include "ZOREElementaryFunctionalSpecificationAdpt.h"
#include "ZORExtension.h"

class ZOREElementaryFunctionalSpecification
    : public ZORExtension<ZOREElementaryFunctionalSpecification, ZOREElementaryFunctionalSpecificationAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIElementaryFunctionalSpecification::MetaObject, {"ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIElementaryFunctionalSpecification, ZOREElementaryFunctionalSpecification)
