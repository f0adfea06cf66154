// Result that a specification hands to the combining shape for one operand.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIContribution;
class ZORIElementaryFunctionalSpecification;
class ZORIFunctionalSpecification;

class ZORIFunctionalResultToConnect : public ZORInterface<ZORIFunctionalResultToConnect> {
 public:
  // Tells the operand that the result is for.
  virtual HRESULT GetBucketName(ZORUnicodeString& name) const = 0;
  // Gives the specification that has the result and, when the result belongs to one of its elementary
  // specifications, this EFS, too. `efs` may be null.
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification,
                                             ZORIElementaryFunctionalSpecification** efs) const = 0;
  virtual HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const = 0;
  // Gives the contribution that brings the result; E_FAIL and null when there is none.
  virtual HRESULT GetContribution(ZORIContribution** contribution) const = 0;
};
using ZORIFunctionalResultToConnect_var = ZORHandle<ZORIFunctionalResultToConnect>;
