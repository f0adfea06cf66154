// Elements of combining shapes that are a surface themselves.
#include "ZORECFEAdpt.h"
#include "ZORExtension.h"

class ZORECFEQORGeomCFE : public ZORExtension<ZORECFEQORGeomCFE, ZORECFEAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFE::MetaObject, {"QORGeomCFE"}};
};
ZOR_REGISTER_BOA(ZORICFE, ZORECFEQORGeomCFE)
