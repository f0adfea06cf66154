// Functional sub results don't collect what has changed since their last build.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"

class ZOREMbiUpdateDataCollectorFunctionalSubResult
    : public ZORExtension<ZOREMbiUpdateDataCollectorFunctionalSubResult, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMbiUpdateDataCollector::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorFunctionalSubResult)
