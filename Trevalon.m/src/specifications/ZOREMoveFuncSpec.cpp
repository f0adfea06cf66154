// Moves of functional specifications by the host's move command.
#include "ZOREMoveFuncSpecAdpt.h"
#include "ZORExtension.h"

class ZOREMoveFuncSpec : public ZORExtension<ZOREMoveFuncSpec, ZOREMoveFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMove::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIMove, ZOREMoveFuncSpec)
