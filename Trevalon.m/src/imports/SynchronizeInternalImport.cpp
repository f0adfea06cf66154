#include "SynchronizeInternalImport.h"

#include "TrevalonErrorServices.h"
#include "TrevalonFlags.h"
#include "TrevalonImportInterfaceServices.h"
#include "ZORHandle.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORReportNoBridgeError.h"

HRESULT SynchronizeInternalImport(ZORBaseUnknown* feature) {
  ZORError* error = nullptr;
  HRESULT code = E_FAIL;
  try {
    code = TrevalonImportInterfaceServices::SynchronizeResultIGFF(feature, TrevalonFlags::MM_SYNCHRO_FORCE(),
                                                                  error);
  } catch (ZORError* raised) {
    error = raised;
  }
  if (!error) return code;
  // An error which says that the new result can't be traced back to the former one becomes the update error
  // of the feature. All other errors go into the report of the part.
  if (dynamic_cast<ZORReportNoBridgeError*>(error)) {
    ZORHandle<ZORMfErrUpdate>::Adopt(
        ZORMbiErrorServices::CreateUpdateError(feature, error, ZORMbiErrorMngtType_New));
  } else {
    TrevalonErrorServices::SetSynchroFailureReport(feature, error);
  }
  error->Flush();
  return E_FAIL;
}
