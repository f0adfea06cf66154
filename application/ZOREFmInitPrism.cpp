#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORExtension.h"

// Lets prisms and modifiers that come into another body forget which specifications of the old body they
// needed.
class ZOREFmInitPrism : public ZORExtension<ZOREFmInitPrism, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmInit::MetaObject, {"PrismSpecification", "ModifierSpecification"}};
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitPrism)
