// Elements of combining shapes that hold surfaces, and count as a surface themselves.
#include "ZORECFEAdpt.h"
#include "ZORExtension.h"

class ZORECFEQORGeomCFE : public ZORExtension<ZORECFEQORGeomCFE, ZORECFEAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFE::MetaObject, {"QORGeomCFE"}};
};
ZOR_REGISTER_BOA(ZORICFE, ZORECFEQORGeomCFE)
