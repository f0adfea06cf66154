// In which formats functional specifications are imported.
#include "ZOREMmiImportFormatFuncSetAdpt.h"
#include "ZORExtension.h"

// Lets functional specifications answer ZORIMmiImportFormat through the same adapter as sets and
// bodies; only the type name in `Info` differs from the sets' class.
class ZOREMmiImportFormatFunctionalSpecification
    : public ZORExtension<ZOREMmiImportFormatFunctionalSpecification, ZOREMmiImportFormatFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIMmiImportFormat::MetaObject, {"FunctionalSpecification"}};
};

ZOR_REGISTER_BOA(ZORIMmiImportFormat, ZOREMmiImportFormatFunctionalSpecification)
