// Degrees of freedom of functional specifications.
#include "ZOREDoFAdpt.h"
#include "ZORExtension.h"

class ZOREDoFFuncSpec : public ZORExtension<ZOREDoFFuncSpec, ZOREDoFAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIDoF::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIDoF, ZOREDoFFuncSpec)
