#include "ZOREBuildFuncSpecQORGeomAdpt.h"

#include "ZORISpecObject.h"
#include "ZORMfErrUpdate.h"

// Builds the results to connect, then the specification's own body. The error of a failed result is told even
// when the own body is good.
HRESULT ZOREBuildFuncSpecQORGeomAdpt::InternalBuild(const ZORMbiBuildType& type,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORMfErrUpdate*& error,
                                                    ZORListValZORBaseUnknown_var** results) {
  if (Failed(BuildFRTCs(type, configuration, error, results))) return E_FAIL;
  ZORMfErrUpdate* later = nullptr;
  const HRESULT code = ZOREBuildQORGeomAdpt::InternalBuild(type, configuration, later, results);
  if (!error) {
    error = later;
  } else if (later) {
    later->Release();
  }
  return code;
}
