// Functional bodies tell the host's import commands their formats.
#include "ZOREMmiImportFormatFuncSetAdpt.h"
#include "ZORExtension.h"

class ZOREMmiImportFormatFunctionalBody
    : public ZORExtension<ZOREMmiImportFormatFunctionalBody, ZOREMmiImportFormatFuncSetAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORIMmiImportFormat::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};
};

ZOR_REGISTER_BOA(ZORIMmiImportFormat, ZOREMmiImportFormatFunctionalBody)
