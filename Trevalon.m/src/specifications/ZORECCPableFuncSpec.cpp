// Whether functional specifications may be copied or deleted.
#include "ZORECCPableFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZORECCPableFuncSpec : public ZORExtension<ZORECCPableFuncSpec, ZORECCPableFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICCPable::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORICCPable, ZORECCPableFuncSpec)
