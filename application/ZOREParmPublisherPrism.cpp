#include "ZOREParmPublisherFuncSpecAdpt.h"
#include "ZORExtension.h"

// Users may put parameters of their own under prisms.
class ZOREParmPublisherPrism : public ZORExtension<ZOREParmPublisherPrism, ZOREParmPublisherFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIParmPublisher::MetaObject, {"PrismSpecification"}};
};
ZOR_REGISTER_BOA(ZORIParmPublisher, ZOREParmPublisherPrism)
