#include "ZORECFSDescriptionAdpt.h"
#include "ZORExtension.h"

// Tells the operands of a combining shape. The adapter reads them from the ZORICFSInfos of its type.
class ZORECFSDescriptionThinPrtCFS
    : public ZORExtension<ZORECFSDescriptionThinPrtCFS, ZORECFSDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICFSDescription::MetaObject, {"ThinPrtCFS", "PlanPrtCFS", "DressedPrtCFS"}};
};
ZOR_REGISTER_BOA(ZORICFSDescription, ZORECFSDescriptionThinPrtCFS)
