// Builds a boolean operation of a combining shape from the bodies of its two operands. When one body is
// missing, the result is a copy of the other, or empty if the operation needs the missing one.
#pragma once

#include "ZOREBuildFmAdpt.h"
#include "ZORMbiBooleanOperationType.h"

class ZORSoftwareModification;

class ZOREBuildGenericBooleanOperationCFSAdpt : public ZOREBuildFmAdpt {
 public:
  unsigned int BuildBehavior() override;
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  ZORBoolean IsInCFS() const override;

  virtual HRESULT CreateBooleanOperation(const ZORMbiBuildType& type, ZORTopData* data,
                                         const ZORBody_var& first, const ZORBody_var& second,
                                         ZORMbiBooleanOperationType operation,
                                         ZORMfStoreProcReportType& store, ZORBody_var& result);
  // The versioned change of behaviour that the operation depends on; null when there is none. The caller
  // doesn't release it.
  virtual ZORSoftwareModification* GetBuildSoftwareModification() const;

 private:
  struct Operands;

  HRESULT GetOperands(Operands& operands);
  HRESULT DuplicateBody(ZORTopData* data, const ZORBody_var& body, ZORMfStoreProcReportType& store,
                        ZORBody_var& result);
  HRESULT BuildResult(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                      const Operands& operands, ZORMfErrUpdate*& error);
  HRESULT DeleteResult();
  HRESULT ReturnInvalidBody(const Operands& operands);
};
