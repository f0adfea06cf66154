// Removal of functional specifications, and of functional bodies without set: the 3D view learns of it first.
#include "TrevalonBaseUIServices.h"
#include "ZORSpecLifeCycleObjectExt.h"

class ZORELifeCycleFunctionalSpecification
    : public ZORExtension<ZORELifeCycleFunctionalSpecification, ZORSpecLifeCycleObjectExt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORSpecLifeCycleObjectExt::MetaObject, {"FunctionalSpecification", "FunctionalBody"}};

  void remove(int closing) override {
    if (!closing) TrevalonBaseUIServices::SendNotificationToDelete3DVisu(this);
    ZORSpecLifeCycleObjectExt::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleFunctionalSpecification)
