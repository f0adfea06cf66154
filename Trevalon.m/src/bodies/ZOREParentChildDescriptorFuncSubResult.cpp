// Tells which attributes of a functional sub result don't lead to parents, such as the link to an
// element of a combining shape.
#include "ZOREParentChildDescriptorFMAdpt.h"
#include "ZORExtension.h"

class ZOREParentChildDescriptorFuncSubResult
    : public ZORExtension<ZOREParentChildDescriptorFuncSubResult, ZOREParentChildDescriptorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIMmrParentChildDescriptor::MetaObject,
                                     {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(ZORIMmrParentChildDescriptor, ZOREParentChildDescriptorFuncSubResult)
