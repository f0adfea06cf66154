// Children of elementary functional specifications.
#include "ZOREDescendantsFMAdpt.h"
#include "ZORExtension.h"

class ZOREDescendantsElementaryFuncSpec
    : public ZORExtension<ZOREDescendantsElementaryFuncSpec, ZOREDescendantsFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIDescendants::MetaObject, {"ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIDescendants, ZOREDescendantsElementaryFuncSpec)
