#include "ZOREFmLocalModifierAdpt.h"
#include "ZORExtension.h"

// A prism that takes the place of the specifications in its "GoxFeatureTarget".
class ZOREFmLocalModifierPrism : public ZORExtension<ZOREFmLocalModifierPrism, ZOREFmLocalModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmLocalModifier::MetaObject, {"PrismModifier"}};
};
ZOR_REGISTER_BOA(ZORIFmLocalModifier, ZOREFmLocalModifierPrism)
