// Elements of combining shapes that are surfaces themselves, instead of a set that holds some.
#include "ZORECFEAdpt.h"
#include "ZORExtension.h"

class ZORECFEQORGeomCFE : public ZORExtension<ZORECFEQORGeomCFE, ZORECFEAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFE::MetaObject, {"QORGeomCFE"}};
};
ZOR_REGISTER_BOA(ZORICFE, ZORECFEQORGeomCFE)
