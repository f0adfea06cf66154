#include "ZOREFmImportMngtInputHandleAdpt.h"
#include "ZORExtension.h"

// Lets the inputs of imported chamfers take over edges and width from their sources.
class ZOREFmImportMngtChamferInput
    : public ZORExtension<ZOREFmImportMngtChamferInput, ZOREFmImportMngtInputHandleAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmImportMngt::MetaObject, {"ChamferInput"}};
};
ZOR_REGISTER_BOA(ZORIFmImportMngt, ZOREFmImportMngtChamferInput)
