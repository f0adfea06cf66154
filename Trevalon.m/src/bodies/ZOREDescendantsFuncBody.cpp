// Children of functional bodies that have no root set. A child that is neither a functional specification nor
// a functional set goes to a tool outside of the body.
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

class ZOREDescendantsFuncBody : public ZORExtension<ZOREDescendantsFuncBody, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIDescendants::MetaObject, {"FunctionalBody", "MainFunctionalSet"}};

  ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child) override {
    const bool belongsHere = ZORIFunctionalSpecification_var(child) || ZORIFunctionalSet_var(child);
    // Null: the body holds the child itself.
    return belongsHere ? nullptr : GetToolForInsertion(child);
  }
  ZORISpecObject_var GetToolForInsertion(const ZORISpecObject_var&) override { return GetResultTool(); }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsFuncBody)
