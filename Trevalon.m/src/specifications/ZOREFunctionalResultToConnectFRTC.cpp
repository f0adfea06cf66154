// Tells the operand of a result to connect, the specification that brings it, and the contribution that takes
// it.
#include "ZOREFunctionalResultToConnectAdpt.h"
#include "ZORExtension.h"

class ZOREFunctionalResultToConnectFRTC
    : public ZORExtension<ZOREFunctionalResultToConnectFRTC, ZOREFunctionalResultToConnectAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIFunctionalResultToConnect::MetaObject,
                                     {"FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};
};
ZOR_REGISTER_BOA(ZORIFunctionalResultToConnect, ZOREFunctionalResultToConnectFRTC)
