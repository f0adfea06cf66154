// Functional bodies move as one.
#include "ZOREMoveFamilyAdpt.h"
#include "ZORExtension.h"

class ZOREMoveFamilyFuncBody : public ZORExtension<ZOREMoveFamilyFuncBody, ZOREMoveFamilyAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2,
      ZORBaseUnknown::MetaObject,
      {"FunctionalBody", "MainFunctionalSetSolid", "MainFunctionalSetQORGeom", "MainFunctionalSet"}};
};
ZOR_REGISTER_TIE(ZORIMoveFamily, ZOREMoveFamilyFuncBody)
