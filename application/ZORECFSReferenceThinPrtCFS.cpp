#include "ZORECFSReferenceAdpt.h"
#include "ZORExtension.h"
#include "ZORISpecObject.h"

// Makes new combining shapes from the startup of their type.
class ZORECFSReferenceThinPrtCFS : public ZORExtension<ZORECFSReferenceThinPrtCFS, ZORECFSReferenceAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORICFSReference::MetaObject, {"ThinPrtCFS", "PlanPrtCFS", "DressedPrtCFS"}};
};
ZOR_REGISTER_BOA(ZORICFSReference, ZORECFSReferenceThinPrtCFS)

static int IsStartup(ZORBaseUnknown* object, const IID&) {
  const ZORISpecObject_var feature(object);
  ZORISpecObject_var startup;
  if (feature) feature->GetStartUp(startup.Receive());
  // A startup is its own startup.
  return startup && startup == feature;
}

// Lets only startups answer the interface: a combining shape that answered it would be taken for a startup.
static const int s_onlyStartups = [] {
  ZORECFSReferenceThinPrtCFS::MetaObject()->SetPrecondition(ZORICFSReference::ClassId(), &IsStartup);
  return 0;
}();
