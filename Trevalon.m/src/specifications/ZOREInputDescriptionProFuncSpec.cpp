// How the inputs of functional specifications are shown.
#include "ZOREInputDescriptionProFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREInputDescriptionProFuncSpec
    : public ZORExtension<ZOREInputDescriptionProFuncSpec, ZOREInputDescriptionProFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIInputDescriptionPro::MetaObject, {"FunctionalSpecification"}};
};
ZOR_REGISTER_BOA(ZORIInputDescriptionPro, ZOREInputDescriptionProFuncSpec)
