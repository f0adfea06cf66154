// Builds a surfacic functional specification: the bodies of its results to connect first, then its own.
//
// An application derives from it for each of its surfacic specification types. It overrides the operations on
// results as with ZOREBuildFuncSpecAdpt, and those on the own body as with ZOREBuildQORGeomAdpt.
#pragma once

#include "ZOREBuildAnyFuncSpecAdpt.h"
#include "ZOREBuildQORGeomAdpt.h"

extern template class ZOREBuildAnyFuncSpecAdpt<ZOREBuildQORGeomAdpt>;

class ZOREBuildFuncSpecQORGeomAdpt : public ZOREBuildAnyFuncSpecAdpt<ZOREBuildQORGeomAdpt> {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
};
