// Lets the 3D view show the update errors of contributions.
#include "ZOREUpdateErrorFmGeomAdpt.h"

class ZOREUpdateErrorContribution
    : public ZORExtension<ZOREUpdateErrorContribution, ZOREUpdateErrorFmGeomAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"ShapeContribution", "QORGeomContribution", "DressupContribution"}};
};
ZOR_REGISTER_TIE(ZORIUpdateError, ZOREUpdateErrorContribution)
