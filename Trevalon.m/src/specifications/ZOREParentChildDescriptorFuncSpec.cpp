// Tells which attributes of a functional specification don't lead to its parents.
#include "ZOREParentChildDescriptorFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREParentChildDescriptorFuncSpec
    : public ZORExtension<ZOREParentChildDescriptorFuncSpec, ZOREParentChildDescriptorFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMmrParentChildDescriptor::MetaObject,
                                     {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIMmrParentChildDescriptor, ZOREParentChildDescriptorFuncSpec)
