/*
 * Answers questions about a result to connect by handing its implementation object to shared
 * services. They find its operand name, the specifications it belongs to and its contribution.
 */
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
  // The null pointer stands for the elementary specification, which this form doesn't hand out.
  return GetFunctionalSpecification(specification, nullptr);
}
HRESULT ZOREFunctionalResultToConnectAdpt::GetContribution(ZORIContribution** contribution) const {
  if (!contribution) return ArgumentError();
  *contribution = nullptr;
  ZORISpecObject_var feature;
  if (Failed(TrevalonContributionServices::GetContribution(GetImpl(), "", &feature.Receive()))) return E_FAIL;
  // The service gives a general feature. One without the contribution interface counts as not
  // found, and the output stays null.
  ZORIContribution_var found(feature);
  return found ? HandOut(found, contribution) : E_FAIL;
}
