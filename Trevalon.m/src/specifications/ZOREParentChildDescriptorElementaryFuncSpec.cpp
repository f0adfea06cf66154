// Tells which attributes of an elementary specification don't lead to its parents.
#include "ZOREParentChildDescriptorFMAdpt.h"
#include "ZORExtension.h"

class ZOREParentChildDescriptorElementaryFuncSpec
    : public ZORExtension<ZOREParentChildDescriptorElementaryFuncSpec, ZOREParentChildDescriptorFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmrParentChildDescriptor::MetaObject, {"ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMmrParentChildDescriptor, ZOREParentChildDescriptorElementaryFuncSpec)
