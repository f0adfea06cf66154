// Removal of surfacic specifications and of surfacic functional bodies: the 3D view learns of it first,
// unless the document closes.
#include "TrevalonBaseUIServices.h"
#include "ZORMfLifeCycleObjectAdapter.h"

class ZORELifeCycleFuncSpecQorGeom
    : public ZORExtension<ZORELifeCycleFuncSpecQorGeom, ZORMfLifeCycleObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORMfLifeCycleObjectAdapter::MetaObject,
                                     {"FunctionalSpecificationQORGeom", "MainFunctionalSetQORGeom"}};

  void remove(int closing) override {
    if (!closing) TrevalonBaseUIServices::SendNotificationToDelete3DVisu(this);
    ZORMfLifeCycleObjectAdapter::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleFuncSpecQorGeom)
