#include "ZOREFmImportMngtElementaryFuncSpecAdpt.h"
#include "ZORExtension.h"

// The elements of imported chamfers cut the copies of their edges.
class ZOREFmImportMngtChamferElement
    : public ZORExtension<ZOREFmImportMngtChamferElement, ZOREFmImportMngtElementaryFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"ChamferElement"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtChamferElement)
