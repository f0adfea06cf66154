// Tells the display that the link of an import was switched on or off, when the host announces it. This host
// never does.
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
