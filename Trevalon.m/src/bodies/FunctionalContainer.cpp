#include "FunctionalContainer.h"

#include "TrevalonBasicServices.h"
#include "TrevalonRemoveInternalServices.h"
#include "ZORIFmInit.h"
#include "ZORISpecObject.h"

ZORISpecObject* InitContainer(ZORISpecObject* made) {
  if (const ZORIFmInit_var init(made); init) init->InitAfterInstanciate();
  return made;
}

void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext) {
  TrevalonRemoveInternalServices::BeforeRemoveFunctionalBody(body, component, forCloseContext);
  TrevalonBasicServices::ManageCurrentFeatureForRemoveChild(body, component);
}
