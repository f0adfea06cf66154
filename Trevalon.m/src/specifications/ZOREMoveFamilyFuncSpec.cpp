// The constraint solver moves each functional specification as a whole.
#include "ZOREMoveFamilyAdpt.h"
#include "ZORExtension.h"

class ZOREMoveFamilyFuncSpec : public ZORExtension<ZOREMoveFamilyFuncSpec, ZOREMoveFamilyAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIMoveFamily, ZOREMoveFamilyFuncSpec)
