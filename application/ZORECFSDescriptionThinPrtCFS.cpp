#include "ZORECFSDescriptionAdpt.h"
#include "ZORExtension.h"

// The operands of a combining shape, read from what the type tells (ZORECFSInfosThinPrtCFS).
class ZORECFSDescriptionThinPrtCFS
    : public ZORExtension<ZORECFSDescriptionThinPrtCFS, ZORECFSDescriptionAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICFSDescription::MetaObject, {"ThinPrtCFS", "PlanPrtCFS", "DressedPrtCFS"}};
};
ZOR_REGISTER_BOA(ZORICFSDescription, ZORECFSDescriptionThinPrtCFS)
