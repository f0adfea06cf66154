/*
 * Runs a boolean operation on two bodies, after the level of its own software modification has
 * been checked.
 */
#include "ZOREBuildBooleanOperationPrtCFSAdpt.h"

#include "TrevalonBuildServices.h"
#include "ZORSoftwareModification.h"

ZORSoftwareModification* ZOREBuildBooleanOperationPrtCFSAdpt::GetBuildSoftwareModification() const {
  // The one object is made at the first call and shared by all instances, so callers must not
  // delete it.
  static ZORSoftwareModification modification(IID::Parse("{C2659F31-38A4-4C93-829F-3BCE9145A9D2}"), 1);
  return &modification;
}

// When the level refuses the build, `store` and `result` stay as the caller passed them.
HRESULT ZOREBuildBooleanOperationPrtCFSAdpt::CreateBooleanOperation(
    const ZORMbiBuildType&, ZORTopData* data, const ZORBody_var& first, const ZORBody_var& second,
    ZORMbiBooleanOperationType operation, ZORMfStoreProcReportType& store, ZORBody_var& result) {
  int level = 0;
  // A level below 0 refuses the build.
  if (Failed(ManageModificationLevel(GetBuildSoftwareModification(), level)) || level < 0) return E_FAIL;
  return TrevalonBuildServices::CreateBooleanOperation(this, data, first, second, operation,
                                                       GetTopoOperatorMode(), store, result);
}
