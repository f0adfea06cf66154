// The version of the combining shape that a functional specification was made for.
#include "ZOREFmVersionMngtFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREFmVersionMngtFuncSpec
    : public ZORExtension<ZOREFmVersionMngtFuncSpec, ZOREFmVersionMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmVersionMngt::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIFmVersionMngt, ZOREFmVersionMngtFuncSpec)
