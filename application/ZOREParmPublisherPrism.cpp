#include "ZOREParmPublisherFuncSpecAdpt.h"
#include "ZORExtension.h"

// Users may put parameters of their own under prisms and modifiers.
class ZOREParmPublisherPrism : public ZORExtension<ZOREParmPublisherPrism, ZOREParmPublisherFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIParmPublisher::MetaObject, {"PrismSpecification", "ModifierSpecification"}};
};
ZOR_REGISTER_BOA(ZORIParmPublisher, ZOREParmPublisherPrism)
