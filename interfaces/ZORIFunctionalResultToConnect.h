// Result that a specification hands to the combining shape for one operand.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIContribution;
class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalSpecification;

class ZORIFunctionalResultToConnect : public ZORInterface<ZORIFunctionalResultToConnect> {
 public:
  // Operand name; callers refuse an empty one.
  virtual HRESULT GetBucketName(ZORUnicodeString& name) const = 0;
  // Owner and, when one lies between, the EFS; each may be null. Callers prefer the EFS as owner.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification,
                                             ZORIElementaryFunctionalSpecification** efs) const = 0;
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Contribution that it feeds; E_FAIL and null when none.
  virtual HRESULT GetContribution(ZORIContribution** contribution) const = 0;
};
using ZORIFunctionalResultToConnect_var = ZORHandle<ZORIFunctionalResultToConnect>;
