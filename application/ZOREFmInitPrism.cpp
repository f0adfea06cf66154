#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORExtension.h"

// Prisms and modifiers that come into another body don't need the specifications of the old one any more.
class ZOREFmInitPrism : public ZORExtension<ZOREFmInitPrism, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmInit::MetaObject, {"PrismSpecification", "ModifierSpecification"}};
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitPrism)
