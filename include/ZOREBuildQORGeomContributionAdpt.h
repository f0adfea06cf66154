// Builds a surfacic contribution: one body, in a report of the contribution's own.
#pragma once

#include "ZOREBuildFmAdpt.h"

class ZOREBuildQORGeomContributionAdpt : public ZOREBuildFmAdpt {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
};
