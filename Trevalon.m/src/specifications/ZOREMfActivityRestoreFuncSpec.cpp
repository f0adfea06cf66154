// After they were loaded or copied, functional specifications follow their activity parameter again.
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "ZORESpecObjectFuncSpecAdpt.h"
#include "ZORExtension.h"
#include "ZORIMfActivityRestore.h"
#include "ZORNotification.h"

// Subscribes the feature to its activity parameter through the shared service, and hands back that
// service's result code unchanged. The callback is the one that ZORESpecObjectFuncSpecQORGeom
// passes when it makes a surfacic specification, so restored and new ones react alike.
class ZOREMfActivityRestoreFuncSpec
    : public ZORExtension<ZOREMfActivityRestoreFuncSpec, ZORIMfActivityRestore> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMfActivityRestore::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT RestoreActivitySubscription() override {
    return TrevalonFunctionalSpecificationInternalServices::AddActivitySubscription(
        this, &ZORESpecObjectFuncSpecAdpt::RespondingToChangeActivity);
  }
};
ZOR_REGISTER_BOA(ZORIMfActivityRestore, ZOREMfActivityRestoreFuncSpec)
