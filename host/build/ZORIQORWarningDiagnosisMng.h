// Keeps warnings of the modeler for the user. Libraries may implement this interface for parts; the host
// doesn't. An application's build hands warnings over by StoreWarningDiagnosisForUI (ZORIBuild.h).
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORIQORWarningDiagnosisMng : public ZORInterface<ZORIQORWarningDiagnosisMng> {
 public:
  virtual ZORBoolean IsWarningDiagnosisModeOn() = 0;
  // Keeps the diagnoses of the feature's build. The caller still has to release its own references to them.
  virtual HRESULT StoreWarningDiagnosis(const ZORISpecObject_var& feature,
                                        const ZORListPtrZORVGXDiagnosis& diagnoses) = 0;
};
using ZORIQORWarningDiagnosisMng_var = ZORHandle<ZORIQORWarningDiagnosisMng>;
