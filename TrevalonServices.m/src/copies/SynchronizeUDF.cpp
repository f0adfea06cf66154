/*
 * Runs the synchronization of a feature's inner shapes and contributions, and splits its failures
 * in two: update errors stop here as S_FALSE, all others go on to the caller through `error`.
 */
#include "SynchronizeUDF.h"

#include "TrevalonErrorServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmIsUdfData.h"
#include "ZORFmManageContribution.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"

HRESULT SynchronizeUDF(ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
                       ZORFmIsUdfData& data, unsigned int mode, ZORError** error) {
  // `data` belongs to the caller, so the added bits are still set in it after the call.
  data.manageContributionMode |= ZORFmManageContribution_EvaluateInternalFRTCResult | mode;
  ZORError* raised = nullptr;
  const HRESULT code = TrevalonSynchronizableFuncSpecServices::SynchronizeInternalCFEsAndFRTCsAndManageResult(
      specification, configuration, data, &raised);
  if (Failed(code) && ZORMbiErrorServices::CastToZORMfErrUpdate(raised)) {
    raised->Flush();  // the element inside that failed shows it
    return S_FALSE;
  }
  TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, raised, error);
  return code;
}
