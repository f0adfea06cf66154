// The host's import command takes functional bodies, as far as their application lets them go: see the
// precondition.
#include "ZORESpecImportFuncBodyAdpt.h"
#include "ZORExtension.h"

class ZORESpecImportFuncBody : public ZORExtension<ZORESpecImportFuncBody, ZORESpecImportFuncBodyAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4,
      ZORISpecImport::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom"}};
};

ZOR_REGISTER_BOA(ZORISpecImport, ZORESpecImportFuncBody)
