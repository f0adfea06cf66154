// Root of the classes that build functional features for the host's update engine. It adds what all of them
// share: the fast-run context, interruption, and the modeler's warnings for the user. It builds nothing.
// Classes registered for ZORIBuild on a feature type derive from it or from one of its descendants.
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

  // Whether the feature lies in a combining shape, and whether it is the result of one.
  virtual ZORBoolean IsInCFS() const;
  virtual ZORBoolean IsResultOfCFS() const;
  // Tells the feature's update data collector what the report is made from.
  virtual HRESULT InitUpdateDataCollectorWithProcReportInfos(ZORBaseUnknown* feature,
                                                             const ZORListValZORBaseUnknown_var& inputs);

  // Prepares the context with which an operator repeats only what changed. `feature` is what is built, the
  // adapter's own feature by default.
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  // For features with the older update context. `oldContext` must be null: it isn't supported.
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, const ZORMbiBuildType& type,
                                   const unsigned int& mode, ZORContextForFastRun* context,
                                   ZORUnicodeString& message, ZORIFmUpdateContext** oldContext);
  HRESULT InitializeFastRunContext(ZORBaseUnknown* feature, ZORContextForFastRun* context,
                                   ZORUnicodeString& message);
  HRESULT InitializeFastRunContext(ZORContextForFastRun* context, ZORUnicodeString& message);
};
