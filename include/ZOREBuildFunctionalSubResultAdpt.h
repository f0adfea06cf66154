// Builds a functional sub result, which shows the body of one operand of its owner.
#pragma once

#include "ZOREBuildMbiAdpt.h"

class ZOREBuildFunctionalSubResultAdpt : public ZOREBuildMbiAdpt {
 public:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
};
