// The version that an import remembers: that of its source's combining shape. The library writes no version
// on other specifications.
#include "ZOREFmVersionMngtFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREFmVersionMngtFuncSpec
    : public ZORExtension<ZOREFmVersionMngtFuncSpec, ZOREFmVersionMngtFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmVersionMngt::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIFmVersionMngt, ZOREFmVersionMngtFuncSpec)
