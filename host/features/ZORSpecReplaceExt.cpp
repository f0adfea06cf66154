#include "ZORSpecReplaceExt.h"

#include "KeyNamed.h"
#include "ZORIContainer.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

namespace {

// Position of the feature in the attribute: 0 for the single value, -1 when it isn't there.
int Locate(const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key,
           const ZORISpecObject_var& feature) {
  if (const int position = access->LocateSpecObject(key, feature); position) return position;
  ZORISpecObject_var single;
  if (!access->GetListSize(key)) access->GetSpecObject(key, 0, single.Receive());
  return single && single == feature ? 0 : -1;
}

}  // namespace

HRESULT ZORSpecReplaceExt::IsElementValidForReplace(const ZORUnicodeString& role,
                                                    const ZORBaseUnknown_var& candidate,
                                                    ZORUnicodeString& message, int& diagnostic,
                                                    const ZORBaseUnknown_var&) {
  message = "";
  diagnostic = 0;
  const ZORISpecObject_var self(this), feature(candidate);
  if (!self || !KeyNamed(ZORISpecAttrAccess_var(self), role)) return E_FAIL;
  ZORIContainer_var ownContainer, otherContainer;
  self->GetFeatContainer(ownContainer.Receive());
  if (feature) feature->GetFeatContainer(otherContainer.Receive());
  diagnostic = feature && !(feature == self) && ownContainer == otherContainer;
  return S_OK;
}

HRESULT ZORSpecReplaceExt::Replace(const ZORUnicodeString& role, ZORBaseUnknown_var& old,
                                   const ZORBaseUnknown_var& newValue) {
  const ZORISpecAttrAccess_var access(this);
  const ZORISpecAttrKey_var key = KeyNamed(access, role);
  const ZORISpecObject_var oldFeature(old), newFeature(newValue);
  if (!key || !oldFeature || (newValue && !newFeature)) return E_FAIL;
  if (oldFeature == newFeature) return S_OK;
  int position = Locate(access, key, oldFeature);
  if (position < 0) return E_FAIL;
  // A list may have the old feature several times.
  for (; position >= 0; position = Locate(access, key, oldFeature)) {
    const HRESULT changed = newFeature ? access->SetSpecObject(key, newFeature, position)
                                       : access->RemoveSpecObject(key, oldFeature);
    if (changed != S_OK) return E_FAIL;
  }
  ZORISpecObject_var(this)->SetUpToDate(FALSE);
  return S_OK;
}
