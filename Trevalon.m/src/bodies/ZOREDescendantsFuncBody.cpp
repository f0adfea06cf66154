// Children of functional bodies: functional specifications and sets. Everything else goes to the tool that
// holds the body's result. If there is no such tool, one is made, even for a body without result.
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
