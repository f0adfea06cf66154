// Tells the tree that the link of an import was switched on or off, if the host calls it then.
#include "TrevalonBaseUIServices.h"
#include "ZOREXDLPointingObjectAdapter.h"
#include "ZORExtension.h"

class ZOREXDLPointingObjectImportFuncSpec
    : public ZORExtension<ZOREXDLPointingObjectImportFuncSpec, ZOREXDLPointingObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIXDLPointingObject::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT OnLinkActivated() override { return TrevalonBaseUIServices::SendModifyLinkNotification(GetImpl()); }
  HRESULT OnLinkDeactivated() override {
    return TrevalonBaseUIServices::SendModifyLinkNotification(GetImpl());
  }
};
ZOR_REGISTER_BOA(ZORIXDLPointingObject, ZOREXDLPointingObjectImportFuncSpec)
