// Children of input handles.
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"

class ZOREDescendantsInputHandle : public ZORExtension<ZOREDescendantsInputHandle, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIDescendants::MetaObject, {"FMInputHandle"}};
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsInputHandle)
