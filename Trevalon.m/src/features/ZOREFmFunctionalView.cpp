// Puts functional sets and specifications under a functional set. Does nothing, and answers S_OK, when the
// target is no functional set. With `flag`, they may go into another set inside the target, or into the root
// set: see ZORIFmFunctionalView.h.
#include "ArgumentError.h"
#include "TrevalonServices.h"
#include "ZORExtension.h"
#include "ZORIFmFunctionalView.h"
#include "ZORIFunctionalSet.h"

class ZOREFmFunctionalView : public ZORExtension<ZOREFmFunctionalView, ZORIFmFunctionalView> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIFmFunctionalView::MetaObject,
      {"FunctionalSet", "MainFunctionalSet", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom",
       "FunctionalSpecification", "FunctionalSpecificationQORGeom"}};

  HRESULT AddToFunctionalSet(ZORBaseUnknown* targetSet, ZORBoolean flag) override {
    if (!targetSet) return ArgumentError();
    const ZORIFunctionalSet_var set(targetSet);
    return set ? TrevalonServices::AddFunctionalChild(set, this, nullptr, flag) : S_OK;
  }
};
ZOR_REGISTER_BOA(ZORIFmFunctionalView, ZOREFmFunctionalView)
