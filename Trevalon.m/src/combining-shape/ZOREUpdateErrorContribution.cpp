// Shows update errors of contributions in the 3D view, until the error goes.
#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorContribution
    : public ZORExtension<ZOREUpdateErrorContribution, ZOREUpdateErrorFmGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorContribution)
