// Marks functional bodies as such: no other feature answers ZORIFederate.
#include "ZORExtension.h"
#include "ZORIFederate.h"

class ZOREFederateFuncBody : public ZORExtension<ZOREFederateFuncBody, ZORIFederate> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIFederate::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};
};
ZOR_REGISTER_BOA(ZORIFederate, ZOREFederateFuncBody)
