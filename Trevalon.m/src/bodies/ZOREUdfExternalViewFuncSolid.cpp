/*
 * Answers with two lists: the result itself goes into `inputsOutputs`, and the functional body
 * found for it into `features`.
 */
#include "CallersList.h"
#include "TrevalonFunctionalBodyServices.h"
#include "ZOREUdfExternalViewFMAdpt.h"
#include "ZORExtension.h"
#include "ZORIFunctionalBody.h"
#include "ZORISpecObject.h"
#include "ZORSysSimpleHashTable.h"

// Tells what a template would need for a functional result: the functional body that makes it.
class ZOREUdfExternalViewFuncSolid
    : public ZORExtension<ZOREUdfExternalViewFuncSolid, ZOREUdfExternalViewFMAdpt> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIUdfExternalView::MetaObject, {"FunctionalSolid", "FunctionalQORGeom"}};

  HRESULT ComputeNecessaryFeatures(ZORSysSimpleHashTable*& visited, ZORListValZORISpecObject_var*& features,
                                   ZORListValZORISpecObject_var*& inputsOutputs) override {
    // Comes before the search for the body, so the result is listed even when the answer is
    // S_FALSE.
    CallersList(inputsOutputs).Append(this);
    ZORIFunctionalBody_var body;
    TrevalonFunctionalBodyServices::GetFunctionalBody(this, &body.Receive());
    if (!body) return S_FALSE;
    // A body already in `visited` is not listed again, and without a table it is not listed at
    // all. The body is not entered in the table here.
    if (visited && !visited->Locate(body)) CallersList(features).Append(body);
    return S_OK;
  }
  using ZOREUdfExternalViewFMAdpt::ComputeNecessaryFeatures;
};
ZOR_REGISTER_BOA(ZORIUdfExternalView, ZOREUdfExternalViewFuncSolid)
