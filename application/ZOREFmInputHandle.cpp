#include "ZOREFmInputHandleAdpt.h"
#include "ZORExtension.h"

// Answers for plain input handles, which have no attributes to tell about.
class ZOREFmInputHandle : public ZORExtension<ZOREFmInputHandle, ZOREFmInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmInputHandle::MetaObject, {"FMInputHandle"}};
};
ZOR_REGISTER_BOA(ZORIFmInputHandle, ZOREFmInputHandle)
