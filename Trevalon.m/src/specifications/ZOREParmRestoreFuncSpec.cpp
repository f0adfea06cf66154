// Functional specifications get their parameters again after loading.
#include "ZOREParmRestoreFuncSpecAdpt.h"
#include "ZORExtension.h"

// Adds no behaviour of its own: it binds the adapter's restoring code to plain and surfacic
// specifications, so changes there reach both.
class ZOREParmRestoreFuncSpec : public ZORExtension<ZOREParmRestoreFuncSpec, ZOREParmRestoreFuncSpecAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      2, ZORIParmRestore::MetaObject, {"FunctionalSpecification", "FunctionalSpecificationQORGeom"}};
};
ZOR_REGISTER_BOA(ZORIParmRestore, ZOREParmRestoreFuncSpec)
