// Children of root functional sets. When a child comes or goes, this is recorded for undo. Constraints go
// under the part instead.
#include "PlaceInPart.h"
#include "TrevalonInternalServices.h"
#include "ZOREDescendantsFuncSetAdpt.h"
#include "ZORExtension.h"
#include "ZORICst.h"

class ZOREDescendantsRootFuncSet
    : public ZORExtension<ZOREDescendantsRootFuncSet, ZOREDescendantsFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIDescendants::MetaObject, {"RootFunctionalSet"}};

  HRESULT FinalTreatment(const ZORISpecObject_var& child, FMDescendants_Mode) override {
    return TrevalonInternalServices::TouchFuncBodySetForUndoRedoIfNecessary(this, child);
  }
  ZORISpecObject_var GetToolForInsertion(const ZORISpecObject_var& child) override {
    return ZORICst_var(child) ? PartOf(this) : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsRootFuncSet)
