// The constraint solver moves each functional body as a whole.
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
