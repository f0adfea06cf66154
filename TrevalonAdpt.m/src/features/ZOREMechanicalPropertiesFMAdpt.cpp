#include "ZOREMechanicalPropertiesFMAdpt.h"

#include "TrevalonActivityServices.h"
#include "TrevalonBaseUIServices.h"
#include "ZORISpecAttrAccess.h"

int ZOREMechanicalPropertiesFMAdpt::IsInactive() const {
  const ZORISpecAttrAccess_var access(GetImpl());
  return access ? TrevalonActivityServices::GetFmAttrActivity(access, GetKeyActivity(access)) : 0;
}

void ZOREMechanicalPropertiesFMAdpt::Activate() { SwapActivity(TRUE); }

void ZOREMechanicalPropertiesFMAdpt::InActivate() { SwapActivity(FALSE); }

ZORISpecAttrKey* ZOREMechanicalPropertiesFMAdpt::GetKeyActivity(ZORISpecAttrAccess*) const { return nullptr; }

void ZOREMechanicalPropertiesFMAdpt::SwapActivity(ZORBoolean activate) {
  const ZORISpecAttrAccess_var access(this);
  if (access) TrevalonActivityServices::SwapFmAttrActivity(access, GetKeyActivity(access), activate);
  TrevalonBaseUIServices::RedrawNode(this);
}
