#include "ZOREParmPublisherFuncSpecAdpt.h"
#include "ZORExtension.h"

// Prisms, modifiers and chamfers show their parameters, and users may put some of their own under them.
class ZOREParmPublisherPrism : public ZORExtension<ZOREParmPublisherPrism, ZOREParmPublisherFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIParmPublisher::MetaObject,
                                     {"PrismSpecification", "ModifierSpecification", "ChamferSpecification"}};
};
ZOR_REGISTER_BOA(ZORIParmPublisher, ZOREParmPublisherPrism)
