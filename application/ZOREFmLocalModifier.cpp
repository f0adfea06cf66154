#include "ZOREFmLocalModifierAdpt.h"
#include "ZORExtension.h"

// Modifiers take the place of the specifications in their "GoxFeatureTarget".
class ZOREFmLocalModifier : public ZORExtension<ZOREFmLocalModifier, ZOREFmLocalModifierAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIFmLocalModifier::MetaObject, {"ModifierSpecification", "PrismModifier"}};
};
ZOR_REGISTER_BOA(ZORIFmLocalModifier, ZOREFmLocalModifier)
