// What the boolean operations of combining shapes tell: their kind and their operands.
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
