// Build interface of a feature: the update engine asks it to compute the feature's result.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"
#include "ZORMbiBuildType.h"

class ZORError;
class ZORMfErrUpdate;
class ZORSoftwareConfiguration;

class ZORIBuild : public ZORInterface<ZORIBuild> {
 public:
  // Computes the feature and stores its result. On failure, puts the update error on the feature that
  // CreateUpdateError chooses, and raises it.
  virtual HRESULT Build() = 0;
  // Computes only: hands the bodies out in a new list and stores nothing.
  virtual HRESULT SpecificBuild(ZORListValZORBaseUnknown_var*& bodies) = 0;
  // Bits of ZORMbiBuildBehavior.
  virtual unsigned int BuildBehavior() = 0;
  // Whether the result must be simplified; E_NOTIMPL with FALSE: it needn't.
  virtual HRESULT RequireGenericSmartifyResultBodies(ZORBoolean& required) const = 0;
  // Computes the feature in the way of its class. A success code counts as a failure when an error is handed
  // out with it. Build puts the error on the feature.
  virtual HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                                ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) = 0;
  // This host never calls it.
  virtual HRESULT ProcReportTranslateRules() = 0;
  virtual ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) = 0;
  // Makes an update error of any error; the given one stays the caller's. The list may be null.
  virtual ZORMfErrUpdate* CreateUpdateError(ZORError* error, ZORListValZORBaseUnknown_var* features) = 0;
  virtual void RazUpdateError() = 0;
  // The feature that carries the algorithm configuration. Null with S_OK: build with a default one.
  virtual HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) = 0;
  // Parameters that the build reads, to find out what changed; E_NOTIMPL: not told.
  virtual HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                         ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORISpecAttrKey_var& keys) = 0;
  // Attribute for fast-run data; E_NOTIMPL with null: the feature keeps none.
  virtual HRESULT GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                          unsigned char flag) const = 0;
  // Called after a successful build: ends an upgrade of the feature's algorithms that was started before.
  virtual HRESULT CheckAlgorithmConfiguration(ZORError** error) = 0;
  // Function to poll in a long build; S_FALSE and null: none. This host never polls.
  virtual HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) const = 0;
  // Whether warnings of the modeler are collected; S_FALSE leaves the flag alone.
  virtual HRESULT IsWarningDiagnosisModeOn(ZORBoolean& on) const = 0;
  virtual HRESULT StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis& diagnoses) = 0;
};
using ZORIBuild_var = ZORHandle<ZORIBuild>;
