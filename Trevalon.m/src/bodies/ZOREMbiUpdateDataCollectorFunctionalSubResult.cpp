// Sub results have an update transaction, and collect nothing.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"

class ZOREMbiUpdateDataCollectorFunctionalSubResult
    : public ZORExtension<ZOREMbiUpdateDataCollectorFunctionalSubResult, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMbiUpdateDataCollector::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorFunctionalSubResult)
