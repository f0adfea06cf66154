// What is to become current after functional specifications were pasted.
#include "ZORECCPInfoFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZORECCPInfoFuncSpec : public ZORExtension<ZORECCPInfoFuncSpec, ZORECCPInfoFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICCPInfo::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORICCPInfo, ZORECCPInfoFuncSpec)
