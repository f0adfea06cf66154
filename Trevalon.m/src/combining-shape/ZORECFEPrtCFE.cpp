// Elements of combining shapes that hold solids.
#include "ZORECFEAdpt.h"
#include "ZORExtension.h"

class ZORECFEPrtCFE : public ZORExtension<ZORECFEPrtCFE, ZORECFEAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFE::MetaObject, {"PrtCFE"}};
};
ZOR_REGISTER_BOA(ZORICFE, ZORECFEPrtCFE)
