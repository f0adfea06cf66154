// What the attributes of a feature hold or point at.
#include "TrevalonBasicServices.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "CallersList.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "OwnedList.h"
#include "TrevalonAttributesServices.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORKeySetMechMod.h"
#include "ZORMbiAttributeStatus.h"

namespace {

bool HoldsFeatures(TCKind kind) { return kind == tk_specobject || kind == tk_component; }

// The features in the attribute that have the interface, or all when `interfaceName` is null. The list is
// null when the attribute has no value, or takes only one feature, which lacks the interface.
OwnedList<Features> FeaturesIn(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key,
                               const char* interfaceName) {
  OwnedList<Features> features;
  if (key->GetType() == tk_list) {
    access->GetListSpecObject(key, interfaceName, features.Receive());
    return features;
  }
  ZORISpecObject_var feature;
  access->GetSpecObject(key, 0, feature.Receive());
  const IID* iid = interfaceName ? ZORFindInterfaceId(interfaceName) : &ZORISpecObject::ClassId();
  if (iid && Answers(feature, *iid)) CallersList(features.Receive()).Append(feature);
  return features;
}

}  // namespace

HRESULT TrevalonBasicServices::GetAllPointedSpecs(ZORBaseUnknown* feature, const ZORMbiPointedSpecType& type,
                                                  ZORListValZORBaseUnknown_var*& specs,
                                                  const char* interfaceName, const unsigned int& status,
                                                  ZORListValZORUnicodeString* names, ZORRawCollint* indexes,
                                                  ZORListValZORISpecAttrKey_var* keys) {
  if (!feature) return ArgumentError();
  if (!names != !indexes) return E_FAIL;
  // The results are appended to all lists: `indexes` must have an entry for each of `specs` already.
  if (names && indexes->Size() != (specs ? specs->Size() : 0)) return E_FAIL;
  if (names && !specs && names->Size()) return E_FAIL;
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;

  const ZORISpecAttrKey* children = ZORKeySetMechMod::GetKeyMechanicalFeature_FtrList(access);
  ZORISpecAttrKey_var childrenKey;
  ZORListValZORISpecAttrKey_var allKeys;
  access->ListAttrKeys(allKeys);
  bool allRead = true;
  const auto addPointedBy = [&](const ZORISpecAttrKey_var& key) {
    if (!key ||
        Failed(GetAllPointedSpecs0(access, key, type, specs, interfaceName, status, names, indexes, keys))) {
      allRead = false;
    }
  };
  for (const ZORISpecAttrKey_var& key : allKeys) {
    if (key && children && key == children) {
      childrenKey = key;
    } else if (!key || access->IsValued(key)) {
      addPointedBy(key);
    }
  }
  // The ordered children are listed last.
  if (allRead && childrenKey) addPointedBy(childrenKey);
  return allRead ? S_OK : E_FAIL;
}

HRESULT TrevalonBasicServices::GetAllPointedSpecs0(ZORISpecAttrAccess* access, ZORISpecAttrKey* key,
                                                   const ZORMbiPointedSpecType& type,
                                                   ZORListValZORBaseUnknown_var*& specs,
                                                   const char* interfaceName, const unsigned int& status,
                                                   ZORListValZORUnicodeString* names, ZORRawCollint* indexes,
                                                   ZORListValZORISpecAttrKey_var* keys) {
  if (!TrevalonAttributesServices::ValidAttribute(access, key, type, status)) return S_FALSE;
  Features& list = CallersList(specs);

  const bool isList = key->GetType() == tk_list;
  OwnedList<Features> features;
  if (HoldsFeatures(isList ? key->GetListType() : key->GetType())) {
    const bool includesSingles =
        HasFlags(status, ZORMbiAttributeStatus_Specs) || HasFlags(status, ZORMbiAttributeStatus_Default);
    if (isList || includesSingles) features = FeaturesIn(access, key, interfaceName);
    if (!features.Get()) return S_FALSE;
  } else if (!isList && !HasFlags(status, ZORMbiAttributeStatus_Params)) {
    // An attribute with a single value that is no feature is only listed when parameters are asked for.
    return S_FALSE;
  }
  if (names) {
    names->Append(key->GetName());
    if (keys) keys->Append(key);
  }
  if (!features.Get()) return S_OK;

  if (!names) {
    FeatureSet listed(&list);
    for (const ZORBaseUnknown_var& feature : features) {
      if (listed.Add(feature)) list.Append(feature);
    }
    return S_OK;
  }
  for (const ZORBaseUnknown_var& feature : features) {
    list.Append(feature);
    indexes->Append(names->Size());
  }
  return S_OK;
}
