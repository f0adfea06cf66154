// What the knowledge browser shows under functional bodies.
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
