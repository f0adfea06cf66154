// Makes tools of functional bodies and of surfacic elements of combining shapes, so that features can go
// under them. Types that derive from the host's bodies or geometrical sets are tools anyway.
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
