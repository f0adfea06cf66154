// Elements of combining shapes that hold surfaces in a set.
#include "ZORECFEAdpt.h"
#include "ZORExtension.h"

class ZORECFEQORToolCFE : public ZORExtension<ZORECFEQORToolCFE, ZORECFEAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFE::MetaObject, {"QORToolCFE"}};
};
ZOR_REGISTER_BOA(ZORICFE, ZORECFEQORToolCFE)
