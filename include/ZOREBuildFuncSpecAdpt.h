// Builds a functional specification: the body of each of its results to connect, each in a report of its own.
//
// An application derives from this class for a type of specification, tells in GetFRTCContextForReport what a
// result is made from, makes the body in CreateFRTCBody, and registers the derived class for ZORIBuild.
#pragma once

#include "ZOREBuildAnyFuncSpecAdpt.h"

extern template class ZOREBuildAnyFuncSpecAdpt<ZOREBuildFmAdpt>;

class ZOREBuildFuncSpecAdpt : public ZOREBuildAnyFuncSpecAdpt<ZOREBuildFmAdpt> {
 public:
  unsigned int BuildBehavior() override;
  HRESULT RequireGenericSmartifyResultBodies(ZORBoolean& required) const override;
  HRESULT CheckAlgorithmConfiguration(ZORError** error) override;

 private:
  HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                        ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) override;
  HRESULT GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                  unsigned char flag) const override;
};
