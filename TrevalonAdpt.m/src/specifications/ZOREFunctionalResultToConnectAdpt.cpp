#include "ZOREFunctionalResultToConnectAdpt.h"

#include "ArgumentError.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonServices.h"
#include "ZORIContribution.h"
#include "ZORISpecObject.h"

HRESULT ZOREFunctionalResultToConnectAdpt::GetBucketName(ZORUnicodeString& name) const {
  return TrevalonServices::GetOperandName(GetImpl(), name);
}
HRESULT ZOREFunctionalResultToConnectAdpt::GetFunctionalSpecification(
    ZORIFunctionalSpecification** specification, ZORIElementaryFunctionalSpecification** efs) const {
  return TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(GetImpl(), specification, efs);
}
HRESULT ZOREFunctionalResultToConnectAdpt::GetFunctionalSpecification(
    ZORIFunctionalSpecification** specification) const {
  return GetFunctionalSpecification(specification, nullptr);
}
HRESULT ZOREFunctionalResultToConnectAdpt::GetContribution(ZORIContribution** contribution) const {
  if (!contribution) return ArgumentError();
  *contribution = nullptr;
  ZORISpecObject_var found;
  if (Failed(TrevalonContributionServices::GetContribution(GetImpl(), "", &found.Receive()))) return E_FAIL;
  ZORIContribution_var answer(found);
  return answer ? HandOut(answer, contribution) : E_FAIL;
}
