// Children of functional specifications.
#include "ZOREDescendantsFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREDescendantsFuncSpec : public ZORExtension<ZOREDescendantsFuncSpec, ZOREDescendantsFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIDescendants::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsFuncSpec)
