// Removal of functional bodies without result: the 3D view and the tree learn of it first, unless the
// document is closing.
#include "TrevalonBaseUIServices.h"
#include "ZORIMMNotifier.h"
#include "ZORSpecLifeCycleObjectExt.h"

class ZORELifeCycleMainFuncSet : public ZORExtension<ZORELifeCycleMainFuncSet, ZORSpecLifeCycleObjectExt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORSpecLifeCycleObjectExt::MetaObject, {"MainFunctionalSet"}};

  void remove(int closing) override {
    if (!closing) {
      TrevalonBaseUIServices::SendNotificationToDelete3DVisu(this);
      if (const ZORIMMNotifier_var tree(this); tree) tree->NotifyRemoval();
    }
    ZORSpecLifeCycleObjectExt::remove(closing);
  }
};
ZOR_REGISTER_BOA(LifeCycleObject, ZORELifeCycleMainFuncSet)
