// Boolean operations of combining shapes.
#include "ZOREGenericBooleanOperationCFSAdpt.h"
#include "ZORExtension.h"

class ZOREGenericBooleanOperationCFS
    : public ZORExtension<ZOREGenericBooleanOperationCFS, ZOREGenericBooleanOperationCFSAdpt> {
 public:
  static constexpr ZORClassInfo Info{4,
                                     ZORIGenericBooleanOperationCFS::MetaObject,
                                     {"BooleanOperationPrtCFS", "BooleanOperationQORGeomCFS"}};
};
ZOR_REGISTER_BOA(ZORIGenericBooleanOperationCFS, ZOREGenericBooleanOperationCFS)
