// The user may add information to elementary specifications, and to functional ones that aren't surfacic.
#include "ZOREAllowUserInfoFMAdpt.h"
#include "ZORExtension.h"

class ZOREAllowUserInfoFuncSpec : public ZORExtension<ZOREAllowUserInfoFuncSpec, ZOREAllowUserInfoFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      3, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "ElementaryFunctionalSpecification"}};
};
ZOR_REGISTER_TIE(ZORIAllowUserInfo, ZOREAllowUserInfoFuncSpec)
