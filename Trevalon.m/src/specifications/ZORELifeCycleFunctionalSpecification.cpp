// Removal of functional specifications, and of functional bodies of the old form. The 3D view learns of it
// first, unless the document closes. Selections on a removed import don't go over to another import of the
// same source.
#include "TrevalonBaseUIServices.h"
#include "ZORBrpGraph.h"
#include "ZORFeature.h"
#include "ZORSpecLifeCycleObjectExt.h"

class ZORELifeCycleFunctionalSpecification
    : public ZORExtension<ZORELifeCycleFunctionalSpecification, ZORSpecLifeCycleObjectExt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORSpecLifeCycleObjectExt::MetaObject, {"FunctionalSpecification", "FunctionalBody"}};

  void remove(int closing) override {
    if (!closing) {
      TrevalonBaseUIServices::SendNotificationToDelete3DVisu(this);
      if (ZORBrpGraph* graph = ZORBrpGraph::Of(Feature())) graph->EndCopiesIn(*Feature());
    }
    ZORSpecLifeCycleObjectExt::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleFunctionalSpecification)
