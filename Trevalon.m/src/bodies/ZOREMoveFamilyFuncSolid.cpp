// The constraint solver moves each functional result as a whole.
#include "ZOREMoveFamilyAdpt.h"
#include "ZORExtension.h"

class ZOREMoveFamilyFuncSolid : public ZORExtension<ZOREMoveFamilyFuncSolid, ZOREMoveFamilyAdpt> {
 public:
  static constexpr ZORClassInfo Info{2, ZORBaseUnknown::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIMoveFamily, ZOREMoveFamilyFuncSolid)
