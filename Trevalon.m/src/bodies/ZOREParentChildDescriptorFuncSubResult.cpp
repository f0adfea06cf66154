// Which attributes of sub results hold no parents.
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
