// Gives formulas and rules access to functional specifications and their values.
#include "ZOREInstanceFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREInstanceFuncSpec : public ZORExtension<ZOREInstanceFuncSpec, ZOREInstanceFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIInstance, ZOREInstanceFuncSpec)
