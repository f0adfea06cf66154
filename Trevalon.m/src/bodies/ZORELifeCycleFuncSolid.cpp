// Removal of functional solids. The body around one has shared its error, and needs no update to be good
// again.
#include "Ancestors.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfLifeCycleObjectAdapter.h"

class ZORELifeCycleFuncSolid : public ZORExtension<ZORELifeCycleFuncSolid, ZORMfLifeCycleObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORMfLifeCycleObjectAdapter::MetaObject, {"FunctionalSolid"}};

  void remove(int closing) override {
    if (!closing) ZORMbiErrorServices::RazUpdateError(FatherOf(this));
    ZORMfLifeCycleObjectAdapter::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleFuncSolid)
