// Identifiers and values of features and their attributes, as untyped values (ZOROmxAny).
#include "ArgumentError.h"
#include "Attribute.h"
#include "ForEach.h"
#include "NamedIdentifiers.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonFlags.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORIKeshParm.h"
#include "ZORIOmbLinkSynchroStamp.h"
#include "ZORIType.h"
#include "ZORIUuid.h"
#include "ZORIValue.h"
#include "ZOROmxAny.h"
#include "ZORParmDictionary.h"

namespace {

using Self = TrevalonOmxAnyBasicServices;

bool IsFeature(TCKind kind) { return kind == tk_specobject || kind == tk_component; }

HRESULT AppendIdentifier(ZORBaseUnknown& feature, ZOROmxAny& list) {
  ZOROmxAny identifier;
  if (Failed(Self::GetIdentifier(&feature, identifier))) return E_FAIL;
  list.Append(identifier);
  return S_OK;
}

// Appends the identifiers of the features that an attribute holds. S_FALSE when it holds none.
HRESULT AppendHeldIdentifiers(ZORISpecAttrAccess* access, const ZORISpecAttrKey* key, ZOROmxAny& list) {
  if (!access->IsValued(key)) return S_FALSE;
  const bool isList = key->GetType() == tk_list;
  if (!IsFeature(isList ? key->GetListType() : key->GetType())) return E_FAIL;
  const auto append = [&](ZORISpecObject& held) { return AppendIdentifier(held, list); };
  if (isList) return access->GetListSize(key) ? ForEachFeature(access, key, append) : S_FALSE;
  ZORISpecObject_var held;
  access->GetSpecObject(key, 0, held.Receive());
  return held ? append(*held) : S_FALSE;
}

// The value of a parameter; unset for any other feature, and for a parameter without readable value.
ZOROmxAny ValueOfParameter(ZORISpecObject* feature) {
  ZOROmxAny result;
  ZORBoolean isParameter = FALSE, isLiteral = FALSE;
  if (!feature || Failed(TrevalonParameterBasicServices::IsAParameter(feature, isParameter, isLiteral)) ||
      !isParameter || isLiteral) {
    return result;
  }
  const ZORIKeshParm_var parameter(feature);
  ZORIType_var type;
  ZORIValue_var value;
  if (!parameter || Failed(parameter->GetType(type.Receive())) || !type ||
      Failed(parameter->GetValue(value.Receive())) || !value) {
    return result;
  }
  if (type->IsA(ZORParmDictionary::StringType)) {
    result.SetString(value->AsString());
  } else if (type->IsA(ZORParmDictionary::BooleanType) || type->IsA(ZORParmDictionary::IntegerType)) {
    result.SetInteger(value->AsInteger());
  } else if (type->IsA(ZORParmDictionary::RealType)) {
    result.SetDouble(value->AsReal());
  }
  return result;
}

}  // namespace

// ---- Identifiers

HRESULT TrevalonOmxAnyBasicServices::GetIdentifier(ZORBaseUnknown* feature, ZOROmxAny& identifier) {
  if (!feature) return ArgumentError();
  ZOROmxAny foundIdentifier;
  if (TrevalonFlags::XUM_UUID_UPDATESTAMP()) {
    const ZORIUuid_var identified(feature);
    const ZORUuid* const uuid = identified ? identified->GetUuid() : nullptr;
    if (!uuid) return E_FAIL;
    foundIdentifier.SetUuid(*uuid);
  } else {
    unsigned int number = 0;
    if (Failed(TrevalonBasicServices::GetDiezele(feature, number))) return E_FAIL;
    foundIdentifier.SetInteger(static_cast<int>(number));
  }
  identifier = foundIdentifier;
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::GetIdentifiers(const ZORListValZORBaseUnknown_var* features,
                                                    ZOROmxAny& identifiers) {
  if (!features) return ArgumentError();
  return ForEach(*features, [&](ZORBaseUnknown& feature) { return AppendIdentifier(feature, identifiers); });
}

HRESULT TrevalonOmxAnyBasicServices::GetIdentifiers(ZORBaseUnknown* feature, const ZORISpecAttrKey* key,
                                                    ZOROmxAny& identifiers) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access || !access->HasAttribute(key) || key->GetName().IsEmpty()) return E_FAIL;
  ZOROmxAny heldIdentifiers;
  const HRESULT code = AppendHeldIdentifiers(access, key, heldIdentifiers);
  AppendNamed(key->GetName(), heldIdentifiers, identifiers);
  return code;
}

HRESULT TrevalonOmxAnyBasicServices::GetIdentifiers(const ZORListValZORBaseUnknown_var& features,
                                                    const ZORListValZORISpecAttrKey_var& keys,
                                                    ZOROmxAny& list) {
  if (features.Size() != keys.Size()) return ArgumentError();
  bool all = true;
  for (int position = 1; position <= features.Size(); ++position) {
    const ZORBaseUnknown_var& feature = features[position];
    const ZORISpecAttrKey_var& key = keys[position];
    ZOROmxAny identifiers;
    if (feature && key && Succeeded(GetIdentifiers(feature, key, identifiers))) {
      list.Append(identifiers);
    } else {
      all = false;
    }
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonOmxAnyBasicServices::GetIdentifiers(const ZOROmxAny& list, const ZORUnicodeString& attribute,
                                                    ZOROmxAny& identifiers) {
  identifiers = ZOROmxAny();
  if (attribute.IsEmpty()) return ArgumentError();
  if (list.Size() == 0) return S_FALSE;
  ZOROmxAny name;
  name.SetString(attribute);
  for (int position = 1; position <= list.Size(); ++position) {
    const ZOROmxAny entry = list.Get(position);
    int nameAt = 0;
    LocateSpecInListIdentifier(name, entry, nameAt);
    if (!nameAt) continue;
    // The first element is the name of the attribute.
    for (int i = 2; i <= entry.Size(); ++i) identifiers.Append(entry.Get(i));
    return S_OK;
  }
  return E_FAIL;
}

HRESULT TrevalonOmxAnyBasicServices::LocateSpecInListIdentifier(const ZOROmxAny& identifier,
                                                                const ZOROmxAny& list, int& position) {
  position = 0;
  if (list.Size() == 0) return S_FALSE;
  for (int i = 1; i <= list.Size() && !position; ++i) {
    if (ZOROmxAny::Compare(identifier, list.Get(i)) == 0) position = i;
  }
  return S_OK;
}

HRESULT TrevalonOmxAnyBasicServices::LocateSpecInListIdentifier(ZORBaseUnknown* feature,
                                                                const ZOROmxAny& list, int& position) {
  position = 0;
  if (!feature) return ArgumentError();
  ZOROmxAny identifier;
  if (Failed(GetIdentifier(feature, identifier))) return E_FAIL;
  return LocateSpecInListIdentifier(identifier, list, position);
}

// ---- Attributes

HRESULT TrevalonOmxAnyBasicServices::GetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature,
                                                                       const ZORISpecAttrKey* key,
                                                                       ZOROmxAny& value) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access || !access->HasAttribute(key)) return E_FAIL;
  value = ZOROmxAny();
  if (!access->IsValued(key)) return S_FALSE;
  _SEQUENCE_octet octets;
  if (Failed(access->GetOctetSequence(key, octets))) return E_FAIL;
  return ConvertSequenceOctetToOmxAny(octets, value);
}

HRESULT TrevalonOmxAnyBasicServices::SetOmxAnyInSequenceOctetAttribute(ZORBaseUnknown* feature,
                                                                       const ZORISpecAttrKey* key,
                                                                       const ZOROmxAny& value,
                                                                       ZORBoolean onlyIfChanged) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access) return E_FAIL;
  ZOROmxAny stored;
  // Writing may mark the feature for the next update, even if the value is the same.
  if (onlyIfChanged && GetOmxAnyInSequenceOctetAttribute(feature, key, stored) == S_OK &&
      ZOROmxAny::Compare(stored, value) == 0) {
    return S_OK;
  }
  _SEQUENCE_octet octets;
  if (Failed(ConvertOmxAnyToSequenceOctet(value, octets))) return E_FAIL;
  Trace("Update", [&] {
    return ">>> SET ATTRIBUTE (" + key->GetName() + ") on feature " + Dump(feature) +
           " With OmxAny : " + value.Dump();
  });
  return access->SetOctetSequence(key, octets);
}

HRESULT TrevalonOmxAnyBasicServices::GetUUIDUpdateStamp(ZORBaseUnknown* feature, const ZOROmxAny& identifier,
                                                        ZOROmxAny& stamp) {
  if (!feature) return ArgumentError();
  const ZOROmxAny askedIdentifier = identifier;  // `identifier` and `stamp` may be the same object
  stamp = ZOROmxAny(ZOROmxAny::List, ZOROmxAny::AnyElements);
  const ZORIOmbLinkSynchroStamp_var linked(feature);
  if (askedIdentifier.GetKind() != ZOROmxAny::Octet || !linked) return E_FAIL;
  ZOROmxAny givenStamp;
  const HRESULT code = linked->GetSynchroStamp(askedIdentifier, givenStamp);
  stamp.Append(askedIdentifier);
  stamp.Append(givenStamp);
  return code;
}

// Reads what the attribute holds into `value`. With a name, the name and what was read are appended instead.
HRESULT TrevalonOmxAnyBasicServices::SetParameterValueInOmxAny(ZORBaseUnknown* feature,
                                                               const ZORISpecAttrKey* key, ZOROmxAny& value,
                                                               const ZORUnicodeString* name) {
  if (!feature || !key) return ArgumentError();
  const ZORISpecAttrAccess_var access(feature);
  if (!access || !access->HasAttribute(key)) return E_FAIL;
  if (!access->IsValued(key)) return S_FALSE;
  ZOROmxAny heldValue;
  if (Failed(SetParameterValueInOmxAnyValue(access, key, key->GetType(), heldValue, 0))) return E_FAIL;
  if (!name) {
    value = heldValue;
    return S_OK;
  }
  if (name->IsEmpty()) return E_FAIL;
  ZOROmxAny text;
  text.SetString(*name);
  value.Append(text);
  value.Append(heldValue);
  return S_OK;
}

// Position 0 reads the whole attribute. Any other position reads one element of a list, and appends it to
// `value`.
HRESULT TrevalonOmxAnyBasicServices::SetParameterValueInOmxAnyValue(ZORISpecAttrAccess* access,
                                                                    const ZORISpecAttrKey* key, TCKind kind,
                                                                    ZOROmxAny& value, int position) {
  if (!access || !key) return ArgumentError();
  if (position == 0) value = ZOROmxAny();
  ZOROmxAny heldValue;
  switch (kind) {
    case tk_double:
      heldValue.SetDouble(access->GetDouble(key, position));
      break;
    case tk_boolean:
      heldValue.SetBoolean(access->GetBoolean(key, position));
      break;
    case tk_string:
      heldValue.SetString(access->GetString(key, position));
      break;
    case tk_integer:
      heldValue.SetInteger(access->GetInteger(key, position));
      break;
    case tk_specobject:
    case tk_component: {
      ZORISpecObject_var feature;
      access->GetSpecObject(key, position, feature.Receive());
      heldValue = ValueOfParameter(feature);
      if (heldValue.GetKind() == ZOROmxAny::Unset_) return E_FAIL;
      break;
    }
    case tk_list: {
      if (position != 0 || key->GetListType() == tk_list) return E_FAIL;  // no attribute holds lists of lists
      bool all = true;
      const int size = access->GetListSize(key);
      for (int i = 1; i <= size; ++i) {
        if (Failed(SetParameterValueInOmxAnyValue(access, key, key->GetListType(), value, i))) all = false;
      }
      return all ? S_OK : E_FAIL;
    }
    default:
      return E_FAIL;
  }
  if (position == 0) {
    value = heldValue;
  } else {
    value.Append(heldValue);
  }
  return S_OK;
}
