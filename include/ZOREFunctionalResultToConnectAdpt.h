// Results to connect: each tells its operand, the specification that brings it and the contribution that
// takes it.
#pragma once

#include "ZORIFunctionalResultToConnect.h"

class ZOREFunctionalResultToConnectAdpt : public ZORIFunctionalResultToConnect {
 public:
  HRESULT GetBucketName(ZORUnicodeString& name) const override;
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification,
                                     ZORIElementaryFunctionalSpecification** efs) const override;
  HRESULT GetFunctionalSpecification(ZORIFunctionalSpecification** specification) const override;
  HRESULT GetContribution(ZORIContribution** contribution) const override;
};
