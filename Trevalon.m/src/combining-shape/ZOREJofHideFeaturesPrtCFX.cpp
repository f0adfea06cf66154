// Under combining shapes and their elements, the knowledge browser hides what the tree hides.
#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesPrtCFX : public ZORExtension<ZOREJofHideFeaturesPrtCFX, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIJofHideFeatures::MetaObject, {"PrtCFS", "PrtCFE", "QORGeomCFE", "QORToolCFE"}};
};
ZOR_REGISTER_BOA(ZORIJofHideFeatures, ZOREJofHideFeaturesPrtCFX)
