// What the knowledge browser shows under combining shapes and their elements.
#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesPrtCFX : public ZORExtension<ZOREJofHideFeaturesPrtCFX, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIJofHideFeatures::MetaObject, {"PrtCFS", "PrtCFE", "QORGeomCFE", "QORToolCFE"}};
};
ZOR_REGISTER_BOA(ZORIJofHideFeatures, ZOREJofHideFeaturesPrtCFX)
