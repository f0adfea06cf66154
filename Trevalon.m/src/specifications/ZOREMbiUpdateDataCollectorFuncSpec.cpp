// By default, functional specifications don't collect what has changed since their last build.
#include "ZOREMbiUpdateDataCollectorFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMbiUpdateDataCollectorFuncSpec
    : public ZORExtension<ZOREMbiUpdateDataCollectorFuncSpec, ZOREMbiUpdateDataCollectorFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIMbiUpdateDataCollector::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorFuncSpec)
