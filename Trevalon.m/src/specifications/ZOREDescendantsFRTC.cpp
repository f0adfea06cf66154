// Children of functional results to connect. Constraints are passed on to the specification that the result
// belongs to.
#include "PlaceInPart.h"
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"
#include "ZORICst.h"
#include "ZORISpecObject.h"

class ZOREDescendantsFRTC : public ZORExtension<ZOREDescendantsFRTC, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIDescendants::MetaObject, {"FunctionalSolidToConnect", "FunctionalQORGeomToConnect"}};

  ZORISpecObject_var GetWorkObject(const ZORISpecObject_var& child) override {
    return ZORICst_var(child) ? ZORISpecObject_var(SpecificationOf(this)) : nullptr;
  }
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsFRTC)
