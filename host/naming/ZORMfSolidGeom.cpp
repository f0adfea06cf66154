/*
 * Keeps the on and off state of a solid feature in its MaNewActivity attribute, and gives the
 * maker of the feature as its ancestor. Switching goes through the attribute access interface,
 * while IsInactive reads the slot of the feature directly.
 */
#include "ZORMfSolidGeom.h"

#include "ZORFeature.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiAttribute.h"
#include "ZORMfBRepServices.h"

namespace {

// Without attribute access the key stays null, and SetActivity then changes nothing.
ZORISpecAttrKey_var ActivityKey(const ZORISpecAttrAccess_var& access) {
  ZORISpecAttrKey_var key;
  if (access) access->GetAttrKey(MaNewActivity, key.Receive());
  return key;
}

void SetActivity(ZORBaseUnknown* feature, ZORBoolean isActive) {
  const ZORISpecAttrAccess_var access(feature);
  if (const ZORISpecAttrKey_var key = ActivityKey(access)) access->SetBoolean(key, isActive);
}

}  // namespace

// Only a stored Boolean of 0 gives 1 here. A missing feature, a missing slot or a value of another
// type counts as active.
int ZORMfSolidGeom::IsInactive() const {
  const auto slot =
      Feature() ? Feature()->FindSlot(ZORInternAttributeName(MaNewActivity)) : ZORFeature::NoSlot;
  if (slot == ZORFeature::NoSlot) return 0;
  const auto* const activity = std::get_if<unsigned char>(&Feature()->GetValue(slot));
  return activity && !*activity ? 1 : 0;
}

void ZORMfSolidGeom::Activate() { SetActivity(Feature(), TRUE); }
void ZORMfSolidGeom::InActivate() { SetActivity(Feature(), FALSE); }

HRESULT ZORMfSolidGeom::RestoreActivitySubscription() { return S_OK; }

// S_FALSE means that no maker was found, and leaves the list as it was. A maker is added behind
// what the list already holds.
HRESULT ZORMfSolidGeom::GetAncestry(ZORListValZORBaseUnknown_var& ancestors) const {
  const ZORISpecObject_var feature(static_cast<ZORBaseUnknown*>(Feature()));
  const ZORISpecObject_var maker = ZORMfBRepServices::GetMasterFeature(feature, ZORMfMasterType_Owner);
  if (!maker) return S_FALSE;
  ancestors.Append(maker);
  return S_OK;
}

int ZORMfSolidGeom::HasAnAxis(ZORBaseUnknown_var) { return 0; }
int ZORMfSolidGeom::HasAnAxis() { return 0; }
ZORMathPlane ZORMfSolidGeom::GetBoundingPlane(ZORUnicodeString&) { return {}; }
