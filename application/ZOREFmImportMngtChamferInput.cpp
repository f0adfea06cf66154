#include "ZOREFmImportMngtInputHandleAdpt.h"
#include "ZORExtension.h"

// Imported chamfers find their edges and their width again.
class ZOREFmImportMngtChamferInput
    : public ZORExtension<ZOREFmImportMngtChamferInput, ZOREFmImportMngtInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"ChamferInput"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtChamferInput)
