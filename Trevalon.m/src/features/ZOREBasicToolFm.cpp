// Functional bodies and their parts are tools: features can go under them. Those that are bodies or
// geometrical sets by type are so anyway.
#include "ZORExtension.h"
#include "ZORIBasicTool.h"

class ZOREBasicToolFm : public ZORExtension<ZOREBasicToolFm, ZORIBasicTool> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORIBasicTool::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "QORGeomCFE"}};
};
ZOR_REGISTER_BOA(ZORIBasicTool, ZOREBasicToolFm)
