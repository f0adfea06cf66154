// Lets surfacic boolean operations collect what has changed since their results were made.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"
#include "ZORMbiUpdateDataCollector.h"

class ZOREMbiUpdateDataCollectorBooleanOperationQORGeomCFS
    : public ZORExtension<ZOREMbiUpdateDataCollectorBooleanOperationQORGeomCFS,
                          ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIMbiUpdateDataCollector::MetaObject, {"BooleanOperationQORGeomCFS"}};

  unsigned int GetUpdateDataCollectorBehavior() const override {
    return ZORMbiUpdateDataCollector_Analyze_Basic;
  }
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorBooleanOperationQORGeomCFS)
