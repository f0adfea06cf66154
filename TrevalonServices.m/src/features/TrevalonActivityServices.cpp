#include "TrevalonActivityServices.h"

#include "ArgumentError.h"
#include "ZORIActivateInternal.h"
#include "ZORIMechanicalActivity.h"
#include "ZORIMechanicalProperties.h"
#include "ZORISpecAttrAccess.h"

HRESULT TrevalonActivityServices::IsActive(ZORBaseUnknown* feature, ZORBoolean& active,
                                           const ZORMbiActivity& kind) {
  active = TRUE;
  if (!feature) return ArgumentError();
  switch (kind) {
    case ZORMbiActivity_Default: {
      const HRESULT ofLink = IsActive_MML(feature, active);
      return ofLink == S_FALSE ? IsActive_Geom(feature, active) : ofLink;
    }
    case ZORMbiActivity_Geometric:
      return IsActive_Geom(feature, active);
    case ZORMbiActivity_Link:
      return IsActive_MML(feature, active);
  }
  return E_FAIL;
}

HRESULT TrevalonActivityServices::IsActive_Geom(ZORBaseUnknown* feature, ZORBoolean& active) {
  const ZORIMechanicalProperties_var properties(feature);
  if (!properties) return S_FALSE;
  active = !properties->IsInactive();
  return S_OK;
}

HRESULT TrevalonActivityServices::IsActive_MML(ZORBaseUnknown* feature, ZORBoolean& active) {
  constexpr int deactivated = 1;
  const ZORIActivateInternal_var link(feature);
  if (!link) return S_FALSE;
  int status = 0;
  if (Failed(link->ActivateStatus(status))) return E_FAIL;
  active = status != deactivated;
  return S_OK;
}

HRESULT TrevalonActivityServices::SwapActivity(ZORBaseUnknown* feature, const ZORBoolean& active) {
  if (!feature) return ArgumentError();
  if (const ZORIMechanicalProperties_var properties(feature); properties) {
    active ? properties->Activate() : properties->InActivate();
  }
  return S_OK;
}

int TrevalonActivityServices::GetFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  return access && key && access->IsValued(key) && !access->GetBoolean(key);
}

void TrevalonActivityServices::SwapFmAttrActivity(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                  const ZORBoolean& active) {
  if (!access || !key || !access->HasAttribute(key)) return;
  if (const ZORIMechanicalActivity_var activity(access); activity) {
    active ? activity->ReactWhenActivated() : activity->ReactWhenInActivated();
  }
  access->SetBoolean(key, active);
}
