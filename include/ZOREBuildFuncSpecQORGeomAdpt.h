// Builds a surfacic functional specification: the bodies of its results to connect first, then its own.
//
// An application derives from this class for each of its surfacic specification types. The derived class
// makes the results to connect in GetFRTCContextForReport and CreateFRTCBody, and the specification's own
// body in GetContextForReport and CreateBody.
#pragma once

#include "ZOREBuildAnyFuncSpecAdpt.h"
#include "ZOREBuildQORGeomAdpt.h"

extern template class ZOREBuildAnyFuncSpecAdpt<ZOREBuildQORGeomAdpt>;

class ZOREBuildFuncSpecQORGeomAdpt : public ZOREBuildAnyFuncSpecAdpt<ZOREBuildQORGeomAdpt> {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
};
