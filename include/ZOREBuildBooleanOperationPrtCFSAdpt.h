// Builds a solid boolean operation of a combining shape.
#pragma once

#include "ZOREBuildGenericBooleanOperationCFSAdpt.h"

class ZOREBuildBooleanOperationPrtCFSAdpt : public ZOREBuildGenericBooleanOperationCFSAdpt {
 public:
  HRESULT CreateBooleanOperation(const ZORMbiBuildType& type, ZORTopData* data, const ZORBody_var& first,
                                 const ZORBody_var& second, ZORMbiBooleanOperationType operation,
                                 ZORMfStoreProcReportType& store, ZORBody_var& result) override;
  ZORSoftwareModification* GetBuildSoftwareModification() const override;
};
