// Update errors of combining shapes.
#include "ZOREUpdateErrorFmAdpt.h"

class ZOREUpdateErrorCFS : public ZORExtension<ZOREUpdateErrorCFS, ZOREUpdateErrorFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"PrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorCFS)
