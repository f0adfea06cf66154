// Removal of functional bodies with a solid: the 3D view learns of it first, unless the document is closing.
#include "TrevalonBaseUIServices.h"
#include "ZORMfLifeCycleObjectAdapter.h"

class ZORELifeCycleMainFuncSetSolid
    : public ZORExtension<ZORELifeCycleMainFuncSetSolid, ZORMfLifeCycleObjectAdapter> {
 public:
  static constexpr ZORClassInfo Info{4, ZORMfLifeCycleObjectAdapter::MetaObject, {"MainFunctionalSetSolid"}};

  void remove(int closing) override {
    if (!closing) TrevalonBaseUIServices::SendNotificationToDelete3DVisu(this);
    ZORMfLifeCycleObjectAdapter::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleMainFuncSetSolid)
