// Lets contributions collect what has changed since their results were made.
#include "ZOREMbiUpdateDataCollectorAdpt.h"
#include "ZORExtension.h"
#include "ZORMbiUpdateDataCollector.h"

class ZOREMbiUpdateDataCollectorContribution
    : public ZORExtension<ZOREMbiUpdateDataCollectorContribution, ZOREMbiUpdateDataCollectorAdpt> {
 public:
  static constexpr ZORClassInfo Info{2,
                                     ZORIMbiUpdateDataCollector::MetaObject,
                                     {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};

  unsigned int GetUpdateDataCollectorBehavior() const override {
    return ZORMbiUpdateDataCollector_Analyze_Basic;
  }
};
ZOR_REGISTER_BOA(ZORIMbiUpdateDataCollector, ZOREMbiUpdateDataCollectorContribution)
