#include "ZORKesh.h"

#include "ZORAttributeKey.h"
#include "ZORAttributeParm.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"
#include "ZORParmNotification.h"

ZORIKeshParm* ZORKesh_GetParm(ZORISpecAttrAccess* access, ZORISpecAttrKey* key, int create) {
  ZORFeature* const feature = ZORFeature::Behind(access);
  if (!feature || !key) return nullptr;
  const ZORFeature::Slot slot = feature->FindSlot(ZORAttributeKey::Of(*key));
  return create ? ZORAttributeParm::FindOrMake(*feature, slot) : ZORAttributeParm::Find(*feature, slot);
}

int ZORKesh_IsNewLitt(ZORBaseUnknown* parameter) {
  return ZORIKeshParm_var(parameter) && !ZORISpecObject_var(parameter);
}

ZORBaseUnknown* ZORKesh_GetInterfaceObject(ZORNotification* notification) {
  const auto* const told = dynamic_cast<ZORParmNotification*>(notification);
  return told ? told->GetParameter() : nullptr;
}
