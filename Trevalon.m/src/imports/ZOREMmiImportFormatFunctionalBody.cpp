// In which formats functional bodies are imported.
#include "ZOREMmiImportFormatFuncSetAdpt.h"
#include "ZORExtension.h"

// Gives three types of body the import formats of ZOREMmiImportFormatFuncSetAdpt. Nothing is
// overridden, so a change in that adapter reaches all three.
class ZOREMmiImportFormatFunctionalBody
    : public ZORExtension<ZOREMmiImportFormatFunctionalBody, ZOREMmiImportFormatFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORIMmiImportFormat::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};
};

ZOR_REGISTER_BOA(ZORIMmiImportFormat, ZOREMmiImportFormatFunctionalBody)
