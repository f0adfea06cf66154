#include "TrevalonAttributesServices.h"

#include "ArgumentError.h"
#include "AssertionTrace.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "KeyNamed.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonFunctionalResultInternalServices.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecAttribute.h"
#include "ZORISpecObject.h"
#include "ZORKeySetMechMod.h"
#include "ZORMbiAttributeStatus.h"

namespace {

const char* QualityName(ZORAttrInOut quality) {
  switch (quality) {
    case sp_NEUTRAL:
      return "sp_NEUTRAL";
    case sp_IN:
      return "sp_IN";
    case sp_OUT:
      return "sp_OUT";
  }
  return "";
}

// --- Adding and finding ---

// Finds the attribute of this name. If the feature has none, `add` makes it.
template <class Add>
HRESULT FindOrAdd(ZORBaseUnknown* feature, const ZORUnicodeString& name, ZORISpecAttrKey** key, Add&& add) {
  if (!feature || !key || name.IsEmpty()) return ArgumentError();
  *key = nullptr;
  const ZORISpecObject_var spec(feature);
  if (!spec) return E_FAIL;
  ZORISpecAttribute_var attribute;
  if (Failed(spec->GetAttribute(name, attribute.Receive()))) return E_FAIL;
  if (!attribute) add(*spec, attribute.Receive());
  return attribute ? TrevalonAttributesServices::GetAttrKey(attribute, key) : E_FAIL;
}

// Hands out `known` if the feature has an attribute for this key, else the key of the attribute called
// `name`. With `create`, `add` finds that attribute, or makes it.
template <class Add>
HRESULT FindKnownOrAdd(ZORBaseUnknown* feature, ZORISpecAttrKey* known, const ZORUnicodeString& name,
                       ZORISpecAttrKey** key, ZORBoolean create, Add&& add) {
  if (!feature || !key) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  if (known && access->HasAttribute(known)) {
    ZORISpecAttrKey_var found(known);
    return HandOut(found, key);
  }
  const HRESULT result = create ? add() : TrevalonAttributesServices::GetAttrKey(feature, name, key, FALSE);
  return Succeeded(result) && *key ? S_OK : E_FAIL;
}

// Whether the attribute has a value. If this is a byte stream, it must also be readable.
bool HoldsReadableValue(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key) {
  if (!access->IsValued(key)) return false;
  if (key->GetType() != tk_list || key->GetListType() != tk_octet) return true;
  _SEQUENCE_octet octets;
  return access->GetOctetSequence(key, octets) == S_OK;
}

// --- Quality ---

// Called when the attribute has the wanted quality already. A ForcePropagate flag in the mode asks to mark
// for the update what is marked when an attribute becomes neutral: so the quality is changed to another one
// and back. S_FALSE without such a flag, E_FAIL when the mode only has one for another quality.
HRESULT SwapThereAndBack(ZORBaseUnknown* feature, const ZORISpecAttrKey* key, ZORAttrInOut quality,
                         unsigned int mode) {
  constexpr unsigned int evenIfNeutral =
      ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL;
  constexpr unsigned int evenIfIn =
      ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN;
  if (!(mode & (evenIfNeutral | evenIfIn))) return S_FALSE;

  const bool isAskedForQuality = (quality == sp_NEUTRAL && HasFlags(mode, evenIfNeutral)) ||
                                 (quality == sp_IN && HasFlags(mode, evenIfIn));
  if (!isAskedForQuality) return E_FAIL;
  const unsigned int plainMode = mode & ~(evenIfNeutral | evenIfIn);
  const ZORAttrInOut other = quality == sp_IN ? sp_NEUTRAL : sp_IN;
  const HRESULT there = TrevalonAttributesServices::SwapQualityAttribute(feature, key, other, plainMode);
  const HRESULT back = TrevalonAttributesServices::SwapQualityAttribute(feature, key, quality, plainMode);
  return Succeeded(there) && Succeeded(back) ? S_OK : E_FAIL;
}

// --- Link analysis ---

bool HasPointedSpecType(ZORAttrInOut quality, ZORMbiPointedSpecType type) {
  switch (type) {
    case ZORMbiPointedSpecType_In:
      return quality == sp_IN;
    case ZORMbiPointedSpecType_Out:
      return quality == sp_OUT;
    case ZORMbiPointedSpecType_Neutral:
      return quality == sp_NEUTRAL;
    case ZORMbiPointedSpecType_All:
      return true;
  }
  return false;
}

// The flag that chooses attributes of this kind; 0 for kinds that no flag chooses.
unsigned int StatusFlagOf(TCKind kind) {
  switch (kind) {
    case tk_specobject:
      return ZORMbiAttributeStatus_Only_tk_specobject;
    case tk_external:
      return ZORMbiAttributeStatus_Only_tk_external;
    case tk_component:
      return ZORMbiAttributeStatus_Only_tk_component;
    default:
      return 0;
  }
}

bool HasChosenKind(const ZORISpecAttrKey* key, unsigned int status) {
  constexpr unsigned int kindFlags =
      ZORMbiAttributeStatus_Only_tk_component | ZORMbiAttributeStatus_Only_tk_specobject |
      ZORMbiAttributeStatus_Only_tk_external | ZORMbiAttributeStatus_Only_tk_list;
  if (!(status & kindFlags)) return true;

  const bool isList = key->GetType() == tk_list;
  const bool listsChosen = HasFlags(status, ZORMbiAttributeStatus_Only_tk_list);
  const unsigned int flag = StatusFlagOf(isList ? key->GetListType() : key->GetType());
  if (!flag) return false;
  const bool kindChosen = HasFlags(status, flag);
  // With the flag for lists, all lists of features or external objects are chosen, and nothing else. Without
  // this flag, a list is chosen by the kind of its elements.
  return isList ? listsChosen || kindChosen : !listsChosen && kindChosen;
}

}  // namespace

HRESULT TrevalonAttributesServices::AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                                 TCKind kind, TCKind elementKind, ZORAttrInOut quality,
                                                 ZORISpecAttrKey** key) {
  return FindOrAdd(feature, name, key, [&](ZORISpecObject& spec, ZORISpecAttribute*& attribute) {
    const bool wasUpToDate = IsTraced("Update") && spec.IsUpToDate(nullptr);
    spec.AddAttribute(name, kind, elementKind, quality, attribute);
    if (!attribute) return;
    Trace("Update", [&] {
      const char* status = !wasUpToDate               ? " already <NotUpToDate> "
                           : spec.IsUpToDate(nullptr) ? " <Updated> "
                                                      : " swaped <NotUpToDate> ";
      return "### ADD DYNAMIC ATTRIBUTE (" + ZORUnicodeString(QualityName(quality)) + ") " + name +
             " on feature " + Dump(feature) + status;
    });
  });
}

HRESULT TrevalonAttributesServices::AddAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                                 TCKind kind, ZORAttrInOut quality, ZORISpecAttrKey** key) {
  return FindOrAdd(feature, name, key, [&](ZORISpecObject& spec, ZORISpecAttribute*& attribute) {
    spec.AddAttribute(name, kind, quality, attribute);
  });
}

HRESULT TrevalonAttributesServices::CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                                              const ZORUnicodeString& name, TCKind kind,
                                                              TCKind elementKind, ZORAttrInOut quality,
                                                              ZORISpecAttrKey** key, ZORBoolean create) {
  return FindKnownOrAdd(feature, known, name, key, create,
                        [&] { return AddAttribute(feature, name, kind, elementKind, quality, key); });
}

HRESULT TrevalonAttributesServices::CreateOrRetrieveAttribute(ZORBaseUnknown* feature, ZORISpecAttrKey* known,
                                                              const ZORUnicodeString& name, TCKind kind,
                                                              ZORAttrInOut quality, ZORISpecAttrKey** key,
                                                              ZORBoolean create) {
  return FindKnownOrAdd(feature, known, name, key, create,
                        [&] { return AddAttribute(feature, name, kind, quality, key); });
}

HRESULT TrevalonAttributesServices::GetAttrKey(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                               ZORISpecAttrKey** key, ZORBoolean throughAttribute) {
  if (!feature || !key || name.IsEmpty()) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (access && !throughAttribute) {
    ZORISpecAttrKey_var found = KeyNamed(access, name);
    return HandOut(found, key);
  }
  ZORISpecAttribute_var attribute;
  if (Failed(GetAttribute(feature, name, &attribute.Receive()))) return E_FAIL;
  return attribute ? GetAttrKey(attribute, key) : S_FALSE;
}

HRESULT TrevalonAttributesServices::GetAttrKey(ZORISpecAttribute* attribute, ZORISpecAttrKey** key,
                                               ZORISpecAttrAccess** owner) {
  if (!attribute || !key) return ArgumentError();
  *key = ZORISpecAttrKey_var(attribute).Detach();
  const HRESULT result = *key ? S_OK : E_FAIL;
  if (!owner) return result;

  ZORISpecObject_var feature;
  attribute->GetOwner(feature.Receive());
  if (!feature) return result;
  *owner = ZORISpecAttrAccess_var(feature).Detach();
  return *owner ? S_OK : E_FAIL;
}

HRESULT TrevalonAttributesServices::GetAttribute(ZORBaseUnknown* feature, const ZORUnicodeString& name,
                                                 ZORISpecAttribute** attribute) {
  if (!attribute) return E_FAIL;
  *attribute = nullptr;
  const ZORISpecObject_var spec(feature);
  if (!spec || name.IsEmpty()) return E_FAIL;
  ZORISpecAttribute_var found;
  if (Failed(spec->GetAttribute(name, found.Receive()))) return E_FAIL;
  return HandOut(found, attribute);
}

HRESULT TrevalonAttributesServices::GetAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                 ZORISpecAttribute** attribute) {
  return GetAttribute(feature, key ? key->GetName() : "", attribute);
}

HRESULT TrevalonAttributesServices::RetrieveEquivalentAttrKey(ZORBaseUnknown* feature,
                                                              const ZORISpecAttrKey* key,
                                                              ZORBaseUnknown* other,
                                                              ZORISpecAttrKey** otherKey) {
  if (!feature || !key || !other || !otherKey) return ArgumentError();
  return GetAttrKey(other, key->GetName(), otherKey, FALSE);
}

HRESULT TrevalonAttributesServices::RemoveAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key) {
  if (!feature || !key) return ArgumentError();
  ZORISpecAttribute_var attribute;
  GetAttribute(feature, key, &attribute.Receive());
  if (!attribute) return E_FAIL;
  ZORISpecObject_var(feature)->RemoveAttribute(attribute);
  return S_OK;
}

HRESULT TrevalonAttributesServices::TestAttributeValue(ZORBaseUnknown* feature, ZORISpecAttrKey* key,
                                                       const ZORUnicodeString& name, ZORBoolean& valued,
                                                       ZORISpecAttrKey** found) {
  valued = FALSE;
  if (!feature) return ArgumentError();
  if (found) *found = nullptr;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;

  const bool isKnown = key && access->HasAttribute(key);
  ZORISpecAttrKey_var tested = isKnown ? ZORISpecAttrKey_var(key) : KeyNamed(access, name);
  if (!tested) return S_FALSE;
  // Whether the value can be read is only tested for an attribute that the key has led to.
  valued = isKnown ? HoldsReadableValue(access, tested) : access->IsValued(tested);
  if (valued && found) *found = tested.Detach();
  return S_OK;
}

HRESULT TrevalonAttributesServices::IsValidQualityAttribute(ZORBaseUnknown* feature,
                                                            const ZORISpecAttrKey* key, ZORAttrInOut quality,
                                                            ZORBoolean& hasQuality) {
  hasQuality = FALSE;
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  hasQuality = access->GetQuality(key) == quality;
  return S_OK;
}

ZORAttrInOut TrevalonAttributesServices::GetCorrectedAttributeQuality(ZORISpecAttrAccess* access,
                                                                      const ZORISpecAttrKey* key) {
  if (!access || !key) {
    TraceAssertion("iAcc && iKey");
    return sp_NEUTRAL;
  }
  const ZORAttrInOut quality = access->GetQuality(key);
  if (quality != sp_NEUTRAL) return quality;

  // A contribution's link to its result, and that of a sub result to what it shows, may be neutral to spare
  // updates. They are inputs all the same.
  if (Says(&TrevalonContributionInternalServices::IsAContribution, access, ZORFmResultType_Any)) {
    return key->GetName() == "_FunctionalSpecification" ? sp_IN : sp_NEUTRAL;
  }
  const bool isSubResult =
      Says(&TrevalonFunctionalResultInternalServices::IsAFunctionalSubResult, access, ZORFmResultType_Any);
  return isSubResult && key->GetName() == "_Bucket" ? sp_IN : sp_NEUTRAL;
}

HRESULT TrevalonAttributesServices::SwapQualityAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                         ZORAttrInOut quality, unsigned int mode) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  const ZORAttrInOut former = access->GetQuality(key);
  if (former == quality) return SwapThereAndBack(feature, key, quality, mode);

  access->SetQuality(key, quality);
  Trace("Update", [&] {
    return "### Swap QUALITY (" + ZORUnicodeString(QualityName(former)) + " to " + QualityName(quality) +
           ") Attribute " + key->GetName() + " of " + Dump(feature);
  });
  // When the quality changes, the mode only concerns attributes that become neutral.
  if (quality != sp_NEUTRAL) return S_OK;
  if (HasFlags(mode, ZORFmSwapQualityAttributeMode_ForceAttributeNotUpToDate)) {
    Trace("Update", [&] { return " <Swap NotUpToDate Attribute[" + key->GetName() + "]> "; });
    return SwapNotUpToDateAttribute(feature, key);
  }
  if (HasFlags(mode, ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate)) {
    Trace("Update", [&] { return " <Swap NotUpToDate Feature[" + Dump(feature) + "]> "; });
    return TrevalonBasicServices::SwapNotUpToDate(feature);
  }
  return S_OK;
}

void TrevalonAttributesServices::SwapMfFtrListToInAttribute(ZORBaseUnknown* feature) {
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return;
  const ZORISpecAttrKey* children = ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access);
  if (children && access->GetQuality(children) != sp_IN) access->SetQuality(children, sp_IN);
}

HRESULT TrevalonAttributesServices::SwapNotUpToDateAttribute(ZORBaseUnknown* feature,
                                                             const ZORISpecAttrKey* key) {
  ZORISpecAttribute_var attribute;
  if (Failed(GetAttribute(feature, key, &attribute.Receive()))) return E_FAIL;
  return attribute ? TrevalonBasicServices::SwapNotUpToDate(attribute) : S_FALSE;
}

ZORBoolean TrevalonAttributesServices::IsUpToDateAttribute(ZORBaseUnknown* feature,
                                                           const ZORISpecAttrKey* key) {
  ZORISpecAttribute_var attribute;
  GetAttribute(feature, key, &attribute.Receive());
  return attribute ? attribute->IsUpToDate(nullptr) : FALSE;
}

HRESULT TrevalonAttributesServices::UpdateAttribute(ZORBaseUnknown* feature, const ZORISpecAttrKey* key) {
  ZORISpecAttribute_var attribute;
  if (Failed(GetAttribute(feature, key, &attribute.Receive()))) return E_FAIL;
  if (!attribute) return S_FALSE;
  return InHostFrame([&] {
    attribute->Update(nullptr);
    return S_OK;
  });
}

HRESULT TrevalonAttributesServices::UpdateAllOutAttributes(ZORBaseUnknown* feature,
                                                           const ZORBaseUnknown_var& context) {
  if (!feature) return ArgumentError();
  const ZORISpecObject_var spec(feature);
  if (!spec || !ZORISpecAttrAccess_var(feature)) return E_FAIL;
  if (!spec->IsUpToDate(context)) return S_FALSE;

  const ZORIFunctionalSpecificationDescription_var description(feature);
  ZORListValZORISpecAttrKey_var keys;
  if (!description || Failed(description->GetOutShapeAttrKeys(keys))) return E_FAIL;
  return ForEach(keys, [&](ZORISpecAttrKey& key) { return UpdateAttribute(feature, &key); });
}

ZORBoolean TrevalonAttributesServices::ValidAttribute(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                                                      ZORMbiPointedSpecType type, unsigned int status) {
  if (!access || !key || !access->IsValued(key)) return FALSE;
  if (!HasPointedSpecType(GetCorrectedAttributeQuality(access, key), type)) return FALSE;
  if (HasFlags(status, ZORMbiAttributeStatus_OnlyNotUpToDate) && IsUpToDateAttribute(access, key))
    return FALSE;
  return HasChosenKind(key, status);
}
