#include "ZOREFmInputHandleAdpt.h"
#include "ZORExtension.h"

// The inputs of specifications have no attributes to tell of.
class ZOREFmInputHandle : public ZORExtension<ZOREFmInputHandle, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"FMInputHandle"}};
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandle)
