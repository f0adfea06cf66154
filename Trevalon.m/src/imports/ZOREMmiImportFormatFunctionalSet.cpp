// In which formats functional sets are imported.
#include "ZOREMmiImportFormatFuncSetAdpt.h"
#include "ZORExtension.h"

// Ties functional sets to the format adapter that bodies and specifications use too, without
// overriding any of its answers.
class ZOREMmiImportFormatFunctionalSet
    : public ZORExtension<ZOREMmiImportFormatFunctionalSet, ZOREMmiImportFormatFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORIMmiImportFormat::MetaObject, {"FunctionalSet"}};
};

ZOR_REGISTER_BOA(ZORIMmiImportFormat, ZOREMmiImportFormatFunctionalSet)
