// Answered by the part: keeps warnings of the modeler for the user.
#pragma once

#include "ZORGeometryLists.h"
#include "ZORInterface.h"

class ZORIQORWarningDiagnosisMng : public ZORInterface<ZORIQORWarningDiagnosisMng> {
 public:
  virtual ZORBoolean IsWarningDiagnosisModeOn() = 0;
  // Keeps them for the feature with references of its own.
  virtual HRESULT StoreWarningDiagnosis(const ZORISpecObject_var& feature,
                                        const ZORListPtrZORVGXDiagnosis& diagnoses) = 0;
};
using ZORIQORWarningDiagnosisMng_var = ZORHandle<ZORIQORWarningDiagnosisMng>;
