// Under functional bodies, the knowledge browser shows what the tree shows.
#include "ZOREJofHideFeaturesFMAdpt.h"
#include "ZORExtension.h"

class ZOREJofHideFeaturesFuncBody
    : public ZORExtension<ZOREJofHideFeaturesFuncBody, ZOREJofHideFeaturesFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIJofHideFeatures::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};
};
ZOR_REGISTER_BOA(ZORIJofHideFeatures, ZOREJofHideFeaturesFuncBody)
