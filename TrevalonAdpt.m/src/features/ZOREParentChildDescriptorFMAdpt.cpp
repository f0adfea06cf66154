#include "ZOREParentChildDescriptorFMAdpt.h"

#include "Attribute.h"
#include "Says.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalSpecificationServices.h"

int ZOREParentChildDescriptorFMAdpt::IsAnIgnoredAttribute(const ZORISpecAttrKey_var& key) {
  if (!key) return 0;
  if (const int ignored = ZORMmrParentChildDescriptorAdapter::IsAnIgnoredAttribute(key)) return ignored;
  // A specification that only keeps an application's defaults has no parents at all.
  if (TrevalonFunctionalSpecificationServices::IsADefaultFuncSpec(GetImpl())) return 1;
  const ZORISpecObject_var held = Attribute(ZORISpecAttrAccess_var(GetImpl()), key).GetFeature();
  return held && Says(&TrevalonCFSServices::IsACFSOrIsInCFS, held, nullptr) ? 1 : 0;
}
