// Functional specifications move as one.
#include "ZOREMoveFamilyAdpt.h"
#include "ZORExtension.h"

class ZOREMoveFamilyFuncSpec : public ZORExtension<ZOREMoveFamilyFuncSpec, ZOREMoveFamilyAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIMoveFamily, ZOREMoveFamilyFuncSpec)
