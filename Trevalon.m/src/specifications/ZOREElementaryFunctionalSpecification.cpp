// Tells what an elementary functional specification keeps in its attributes, such as its operand.
#include "ZOREElementaryFunctionalSpecificationAdpt.h"
#include "ZORExtension.h"

class ZOREElementaryFunctionalSpecification
    : public ZORExtension<ZOREElementaryFunctionalSpecification, ZOREElementaryFunctionalSpecificationAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIElementaryFunctionalSpecification::MetaObject, {"ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIElementaryFunctionalSpecification, ZOREElementaryFunctionalSpecification)
