#include "ZOREFmInitFuncSpecAdpt.h"
#include "ZORExtension.h"

// A prism that comes into another body doesn't need the specifications of the old one any more.
class ZOREFmInitPrism : public ZORExtension<ZOREFmInitPrism, ZOREFmInitFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInit::MetaObject, {"PrismSpecification"}};
};
ZOR_REGISTER_BOA(ZORIFmInit, ZOREFmInitPrism)
