// Functional specifications hold nothing for the constraint solver.
#include "ZOREExtBlocMfBasicAdpt.h"
#include "ZORExtension.h"

class ZOREExtBlocFuncSpec : public ZORExtension<ZOREExtBlocFuncSpec, ZOREExtBlocMfBasicAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORBaseUnknown::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_TIE(ZORIExtBloc, ZOREExtBlocFuncSpec)
