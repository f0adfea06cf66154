#include "FunctionalContainer.h"

#include "TrevalonBasicServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalResultServices.h"
#include "TrevalonRemoveInternalServices.h"
#include "ZORIFmInit.h"
#include "ZORISpecObject.h"
#include "ZORMfErrUpdate.h"

ZORISpecObject* InitContainer(ZORISpecObject* made) {
  if (const ZORIFmInit_var init(made); init) init->InitAfterInstanciate();
  return made;
}

void GenerateFunctionalResults(ZORBaseUnknown* body, unsigned int results) {
  try {
    TrevalonFunctionalResultServices::GenerateAllFunctionalResults(body, results);
  } catch (ZORError* error) {
    const auto kept = ZORHandle<ZORMfErrUpdate>::Adopt(TrevalonErrorServices::CreateUpdateError(
        body, error, ZORMbiErrorMngtType_New, nullptr, nullptr, FALSE));
    error->Flush();
  }
}

void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext) {
  TrevalonRemoveInternalServices::BeforeRemoveFunctionalBody(body, component, forCloseContext);
  TrevalonBasicServices::ManageCurrentFeatureForRemoveChild(body, component);
}
