// Keeps warnings of the modeler for the user. Builds ask the part for this interface. The host doesn't
// implement it: libraries may.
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
