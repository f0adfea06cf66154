#include "FunctionalContainer.h"

#include "InitialisedFeature.h"
#include "TrevalonBasicServices.h"
#include "TrevalonRemoveInternalServices.h"
#include "ZORIFmInit.h"
#include "ZORISpecObject.h"

ZORISpecObject* InitContainer(ZORISpecObject* made) {
  return InitialisedFeature(made, [&] {
    const ZORIFmInit_var init(made);
    return init ? init->InitAfterInstanciate() : S_OK;
  });
}

void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext) {
  TrevalonRemoveInternalServices::BeforeRemoveFunctionalBody(body, component, forCloseContext);
  TrevalonBasicServices::ManageCurrentFeatureForRemoveChild(body, component);
}
