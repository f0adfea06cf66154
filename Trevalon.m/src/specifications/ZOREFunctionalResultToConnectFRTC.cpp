// Results to connect of functional specifications.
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
