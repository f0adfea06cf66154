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
  // Computes the feature and stores its result. On failure, raises an update error. It is also put on the
  // feature or, if that is an elementary specification, on the specification that holds it.
  virtual HRESULT Build() = 0;
  // For callers who want the bodies alone, in a new list. Some classes store their result all the same. This
  // host never calls it.
  virtual HRESULT SpecificBuild(ZORListValZORBaseUnknown_var*& bodies) = 0;
  // Bits of ZORMbiBuildBehavior.
  virtual unsigned int BuildBehavior() = 0;
  // Whether the result must be simplified; E_NOTIMPL with FALSE: it needn't.
  virtual HRESULT RequireGenericSmartifyResultBodies(ZORBoolean& required) const = 0;
  // Computes the feature in the way of its class. When this hands out an error, Build fails, even if the code
  // tells success.
  virtual HRESULT InternalBuild(const ZORMbiBuildType& type, ZORSoftwareConfiguration* configuration,
                                ZORMfErrUpdate*& error, ZORListValZORBaseUnknown_var** results) = 0;
  // This host never calls it.
  virtual HRESULT ProcReportTranslateRules() = 0;
  virtual ZORMfErrUpdate* CreateBasicUpdateError(const char* file, int line, const char* text) = 0;
  // Makes an update error of any error, and puts it on the built feature or, if that is an elementary
  // specification, on the specification that holds it. The given error stays the caller's. The list may be
  // null.
  virtual ZORMfErrUpdate* CreateUpdateError(ZORError* error, ZORListValZORBaseUnknown_var* features) = 0;
  // Removes the update error from the feature on which CreateUpdateError puts it.
  virtual void RazUpdateError() = 0;
  // The feature that carries the algorithm configuration. Null: the build takes a default one.
  virtual HRESULT GetFeatureWithConfigAttribute(ZORBaseUnknown** feature) = 0;
  // Lists the parameters that the build reads, each as a feature and a key. A fast run compares them to find
  // out what has changed. E_NOTIMPL: not told.
  virtual HRESULT GetContextForParameter(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                         ZORListValZORBaseUnknown_var& features,
                                         ZORListValZORISpecAttrKey_var& keys) = 0;
  // Key of the attribute that keeps data for the next fast run. E_NOTIMPL with null: the class names none.
  virtual HRESULT GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                          unsigned char flag) const = 0;
  // Called after a successful build: ends an upgrade of the feature's algorithms that was started before.
  virtual HRESULT CheckAlgorithmConfiguration(ZORError** error) = 0;
  // The function to poll in a long build; null when there is none. This host never polls.
  virtual HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) const = 0;
  // Whether warnings of the modeler are collected; S_FALSE leaves the flag alone.
  virtual HRESULT IsWarningDiagnosisModeOn(ZORBoolean& on) const = 0;
  virtual HRESULT StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis& diagnoses) = 0;
};
using ZORIBuild_var = ZORHandle<ZORIBuild>;
