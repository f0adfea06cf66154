#include "ZORECFEAdpt.h"

#include "ArgumentError.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonServices.h"

HRESULT ZORECFEAdpt::GetCFEType(ZORFmCFEType& type) const {
  return TrevalonCFEInternalServices::GetCFEType(GetImpl(), type);
}
HRESULT ZORECFEAdpt::GetBucketName(ZORUnicodeString& name) const {
  return TrevalonServices::GetOperandName(GetImpl(), name);
}
HRESULT ZORECFEAdpt::GetCFS(ZORICFS** cfs) const {
  if (!cfs) return ArgumentError();
  *cfs = nullptr;
  return TrevalonCFSServices::GetCFS(GetImpl(), cfs, "");
}
HRESULT ZORECFEAdpt::IsInternalCFE(ZORBoolean& internal, ZORIFunctionalSpecification** specification) const {
  internal = FALSE;
  if (specification) *specification = nullptr;
  return TrevalonCFEServices::IsInternalCFE(GetImpl(), internal, specification);
}
