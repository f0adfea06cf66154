// An update error of a combining shape is shown at the features that the error blames, not at the combining
// shape.
#include "ZOREUpdateErrorFmAdpt.h"

class ZOREUpdateErrorCFS : public ZORExtension<ZOREUpdateErrorCFS, ZOREUpdateErrorFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"PrtCFS"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorCFS)
