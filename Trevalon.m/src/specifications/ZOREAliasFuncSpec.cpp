// Names of functional specifications.
#include "ZOREAliasFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREAliasFuncSpec : public ZORExtension<ZOREAliasFuncSpec, ZOREAliasFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIAlias::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIAlias, ZOREAliasFuncSpec)
