// Removal of elements from root functional sets: it is recorded for undo, unless the document is closing.
#include "TrevalonInternalServices.h"
#include "ZORESpecObjectFuncSet.h"

class ZORESpecObjectRootFuncSet : public ZORExtension<ZORESpecObjectRootFuncSet, ZORESpecObjectFuncSet> {
 public:
  static constexpr ZORClassInfo Info{2, ZORESpecObjectFuncSet::MetaObject, {"RootFunctionalSet"}};

  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    if (!forCloseContext) {
      TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(this, component);
    }
    ZORESpecObjectFuncSet::Remove(component, forCloseContext);
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectRootFuncSet)
