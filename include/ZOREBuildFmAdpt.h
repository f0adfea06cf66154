// Base of most classes that build functional features for the host's update engine. It adds what they share:
// the fast-run context, interruption, and the modeler's warnings for the user. It builds nothing.
#pragma once

#include "ZOREBuildMbiAdpt.h"

class ZORContextForFastRun;
class ZORIFmUpdateContext;

class ZOREBuildFmAdpt : public ZOREBuildMbiAdpt {
 public:
  HRESULT GetStreamFastRunAttrKey(ZORBaseUnknown* feature, ZORISpecAttrKey** key,
                                  unsigned char flag) const override;
  HRESULT GetInteruptFunction(unsigned char (*&function)(int, int)) const override;
  HRESULT IsWarningDiagnosisModeOn(ZORBoolean& on) const override;
  HRESULT StoreWarningDiagnosisForUI(ZORListPtrZORVGXDiagnosis& diagnoses) override;

  // Derived classes override these to tell that the feature lies in a combining shape, or is the result of
  // one. By default both answer FALSE.
  virtual ZORBoolean IsInCFS() const;
  virtual ZORBoolean IsResultOfCFS() const;
  // Tells the update data collector of the adapter's own feature which inputs the procedural report of
  // `feature` has. The collector gathers what has changed since the last build.
  virtual HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* feature,
                                                             const ZORListValZORBaseUnknown_var& inputs);

  // Prepares the context with which an operator computes only what has changed. After a success, the status
  // of the context tells whether that is possible. `feature` gets the body; by default it is the adapter's
  // own feature.
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  // In this form, it is always the library that decides whether to compute only what has changed. The form
  // above leaves this decision to the host when the adapter's own feature has an update data collector.
  // `oldContext` must be null: it isn't supported.
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message, ZORIFmUpdateContext** oldContext);
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  HRESULT InitializeFastRunContext(ZORContextForFastRun* context, ZORUnicodeString& message);
};
