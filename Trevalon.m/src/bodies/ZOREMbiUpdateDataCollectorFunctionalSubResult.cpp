// The update of a functional sub result runs in a transaction, in which no changes are collected.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"

class ZOREMbiUpdateDataCollectorFunctionalSubResult
    : public ZORExtension<ZOREMbiUpdateDataCollectorFunctionalSubResult, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMbiUpdateDataCollector::MetaObject, {"FunctionalSubResultQORGeom", "FunctionalSubResultSolid"}};
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorFunctionalSubResult)
