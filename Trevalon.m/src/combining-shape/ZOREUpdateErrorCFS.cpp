// Shows update errors of combining shapes by way of the features that they blame.
#include "ZOREUpdateErrorFmAdpt.h"

class ZOREUpdateErrorCFS : public ZORExtension<ZOREUpdateErrorCFS, ZOREUpdateErrorFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"PrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorCFS)
