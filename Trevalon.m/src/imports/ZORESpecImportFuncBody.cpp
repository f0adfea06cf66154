// Lets an import command take functional bodies. The precondition of this class asks the application
// whether a body may be imported.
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
