// Lets the host update functional bodies of the old form, and remove elements from them.
#include "FunctionalContainer.h"
#include "TrevalonRemoveInternalServices.h"
#include "ZORSpecObjectExt.h"

// Puts steps of the functional body around what ZORSpecObjectExt does: one before a removal, and
// UpdateContainer around the update.
class ZORESpecObjectFuncBody : public ZORExtension<ZORESpecObjectFuncBody, ZORSpecObjectExt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORSpecObjectExt::MetaObject, {"FunctionalBody"}};

  void Remove(const ZORBaseUnknown_var& component, int forCloseContext) override {
    // Must stay ahead of the base call, which takes the component out.
    TrevalonRemoveInternalServices::BeforeRemoveFunctionalBody(this, component, forCloseContext);
    ZORSpecObjectExt::Remove(component, forCloseContext);
  }
  int Update(ZORBaseUnknown_var context) override {
    // The lambda holds `context` by reference, so it is valid only until Update returns.
    return UpdateContainer(this, AllFunctionalResults, [&] { return ZORSpecObjectExt::Update(context); });
  }
};
ZOR_REGISTER_TIE(ZORISpecObject, ZORESpecObjectFuncBody)
