/*
 * Reads, sets and compares the names of features, and chooses the object that a feature's
 * automatic name follows. A persistent name is the value of one attribute, which its four methods
 * reach through WithPersistentName. An auto-name father is found by GetAutoNameFather and assigned
 * by SetAutoNameFather, which first asks NoRenameAutoNameFather whether the feature keeps its
 * name. The methods that act on an element or on direct children build on these.
 */
#include "TrevalonAliasBasicServices.h"

#include "AliasOf.h"
#include "Answers.h"
#include "ArgumentError.h"
#include "HostFrame.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonDocumentServices.h"
#include "TrevalonFlags.h"
#include "TrevalonSettingsServices.h"
#include "ZORGetUniqueIdentifier.h"
#include "ZORI3DSketchedGeometry.h"
#include "ZORIAlias.h"
#include "ZORIDescendants.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIJournalingSpec.h"
#include "ZORIKeshParm.h"
#include "ZORIPrtPart.h"
#include "ZORISketch.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORKesh.h"
#include "ZORKeySetMechMod.h"
#include "ZORMmrRenamingServices.h"

namespace {

ZORUnicodeString JournalingNameOf(ZORBaseUnknown* object) {
  const ZORIJournalingSpec_var feature(object);
  return feature ? feature->GetJournalingName() : "";
}

ZORUnicodeString NameOf(ZORBaseUnknown* object) {
  const ZORISpecObject_var feature(object);
  return feature ? feature->GetName() : "";
}

// Runs `work` on the attribute that holds the persistent name, which is an alias that was set. S_FALSE when
// the feature has no such attribute.
template <class Work>
HRESULT WithPersistentName(ZORBaseUnknown* feature, Work&& work) {
  if (feature->IsNull()) return S_FALSE;
  const ZORISpecAttrAccess_var access(feature);
  // A feature without attribute access is a failure, while one that only lacks the attribute gives
  // S_FALSE. DumpAlias relies on this difference.
  if (!access) return E_FAIL;
  const ZORISpecAttrKey* const key = ZORKeySetMechMod::GetKeyMechanicalFeatureMMAlias(access);
  return key && access->HasAttribute(key) ? work(*access, key) : S_FALSE;
}

// A null `a` sorts first and a null `b` after any present `a`, so `nameOf` is only called with
// objects.
int CompareBy(ZORBaseUnknown* a, ZORBaseUnknown* b, ZORUnicodeString (*nameOf)(ZORBaseUnknown*)) {
  if (!a) return -1;
  if (!b) return 1;
  return ZORUnicodeString::SortCompare(nameOf(a), nameOf(b));
}

}  // namespace

void TrevalonAliasBasicServices::GetAlias(ZORBaseUnknown* object, ZORUnicodeString& name,
                                          ZORBoolean onlyAlias) {
  // This placeholder is what the caller gets for a null object, for a parameter that
  // ZORKesh_IsNewLitt turns down, for a feature without ZORIAlias when `onlyAlias` is set, and
  // when both names tried at the end are empty.
  name = "UNKNOWN";
  if (!object) return;
  // The answer of ZORIAlias is final: even an empty alias isn't replaced by one of the names
  // below.
  if (const ZORIAlias_var aliased(object); aliased) {
    name = aliased->GetAlias();
    return;
  }
  if (const ZORIKeshParm_var parameter(object); parameter) {
    // A parameter that shows an attribute has no ZORIAlias: its own name serves as alias.
    if (ZORKesh_IsNewLitt(object)) name = parameter->GetName();
    return;
  }
  if (onlyAlias) return;
  const ZORISpecObject_var feature(object);
  if (!feature) {
    // An object that isn't a feature is described by its class name, taken from the implementation
    // if there is one.
    const ZORBaseUnknown* implementation = object->GetImpl();
    name = (implementation ? implementation : object)->IsA();
    return;
  }
  for (const ZORUnicodeString& candidate : {feature->GetDisplayName(), feature->GetName()}) {
    if (candidate.IsEmpty()) continue;
    name = candidate;
    return;
  }
}

// Writes to the same two places from which GetAlias reads an alias. Other objects are left
// unchanged, and the caller isn't told.
void TrevalonAliasBasicServices::SetAlias(ZORBaseUnknown* object, const ZORUnicodeString& name) {
  if (const ZORIAlias_var aliased(object); aliased) {
    aliased->SetAlias(name);
  } else if (const ZORIKeshParm_var parameter(object); parameter && ZORKesh_IsNewLitt(object)) {
    parameter->SetName(name);
  }
}

ZORUnicodeString TrevalonAliasBasicServices::DumpAlias(ZORBaseUnknown* object) {
  if (!object) return "***NULL Pointer***";
  ZORBoolean renamed = FALSE;
  const HRESULT told = HasPersistentName(object, renamed);
  // Only a failure leaves out the mark. S_FALSE, for a feature without the attribute, counts as
  // not renamed.
  if (Failed(told)) return AliasOf(object);
  return AliasOf(object) + (renamed ? ",<RenameByUser>" : ",<NoRenameByUser>");
}

int TrevalonAliasBasicServices::CompareAlias(ZORBaseUnknown* a, ZORBaseUnknown* b) {
  return CompareBy(a, b, &AliasOf);
}

int TrevalonAliasBasicServices::CompareJournalingName(ZORBaseUnknown* a, ZORBaseUnknown* b) {
  return CompareBy(a, b, &JournalingNameOf);
}

int TrevalonAliasBasicServices::CompareName(ZORBaseUnknown* a, ZORBaseUnknown* b) {
  return CompareBy(a, b, &NameOf);
}

HRESULT TrevalonAliasBasicServices::GetPersistentName(ZORBaseUnknown* feature, ZORUnicodeString& name) {
  if (!feature) return ArgumentError();
  return WithPersistentName(feature, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    // `name` is written only together with S_OK, so on S_FALSE or a failure the caller still has
    // its old text.
    if (!access.IsValued(key)) return S_FALSE;
    name = access.GetString(key);
    return S_OK;
  });
}

HRESULT TrevalonAliasBasicServices::HasPersistentName(ZORBaseUnknown* feature, ZORBoolean& has) {
  has = FALSE;
  if (!feature) return ArgumentError();
  return WithPersistentName(feature, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    has = access.IsValued(key);
    return S_OK;
  });
}

HRESULT TrevalonAliasBasicServices::SetPersistentName(ZORBaseUnknown* feature, const ZORUnicodeString& name) {
  if (!feature) return ArgumentError();
  return WithPersistentName(feature, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    // HasPersistentName asks whether the attribute is valued, not what the text is. So an empty
    // name unsets the value instead of being stored.
    return name.IsEmpty() ? access.UnsetValue(key) : access.SetString(key, name);
  });
}

// Differs from SetPersistentName with an empty name in that S_FALSE tells the caller that there
// was no value to remove.
HRESULT TrevalonAliasBasicServices::RazPersistentName(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  return WithPersistentName(feature, [&](ZORISpecAttrAccess& access, const ZORISpecAttrKey* key) {
    return access.IsValued(key) ? access.UnsetValue(key) : S_FALSE;
  });
}

HRESULT TrevalonAliasBasicServices::GetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject** father) {
  if (!feature || !father) return ArgumentError();
  *father = nullptr;
  return InHostFrame([&] {
    ZORISpecObject_var found = ComputeAutoNameFather(feature);
    // The part stands in when no nearer father is computed, which is why
    // SetAutoNameFatherIfNeccessary has to test for a part.
    if (!found) found = TrevalonDocumentServices::GetPart(feature);
    return found ? HandOut(found, father) : E_FAIL;
  });
}

HRESULT TrevalonAliasBasicServices::SetAutoNameFather(ZORBaseUnknown* feature, ZORISpecObject* father) {
  if (!feature) return ArgumentError();
  ZORISpecObject_var followed(father);
  // The result needn't be checked, because a failed search leaves `followed` null, and that is
  // refused below.
  if (!followed) GetAutoNameFather(feature, &followed.Receive());
  const ZORISpecObject_var named(feature);
  ZORBoolean keepsName = FALSE;
  if (!followed || !named || Failed(NoRenameAutoNameFather(feature, keepsName))) return E_FAIL;
  // S_FALSE is a success code: callers that test with Succeeded treat a feature that keeps its
  // name like one that got the father.
  if (keepsName) return S_FALSE;
  named->SetAutoNameFather(followed);
  return S_OK;
}

HRESULT TrevalonAliasBasicServices::NoRenameAutoNameFather(ZORBaseUnknown* feature, ZORBoolean& keepsName) {
  keepsName = FALSE;
  if (!feature) return ArgumentError();
  // While the flag is off, `keepsName` stays FALSE and S_FALSE isn't a failure, so
  // SetAutoNameFather assigns the father to these kinds of feature too.
  if (!TrevalonFlags::FM_NEW_AUTO_NAME_FATHER()) return S_FALSE;
  keepsName =
      AnswersAny<ZORIFunctionalResultToConnect, ZORIElementaryFunctionalSpecification, ZORIFmInputHandle>(
          feature);
  return S_OK;
}

HRESULT TrevalonAliasBasicServices::SetAutoNameFatherIfNeccessary(ZORBaseUnknown* father,
                                                                  ZORBaseUnknown* element,
                                                                  ZORISpecObject* autoNameFather,
                                                                  const ZORIFmInit::FMAggregation& kind) {
  if (!father || !element) return ArgumentError();
  ZORISpecObject_var followed(autoNameFather);
  // The search starts from the father, not from the element, and is skipped when the caller has
  // given an auto-name father.
  if (!followed && Failed(GetAutoNameFather(father, &followed.Receive()))) return S_FALSE;
  if (!followed) return E_FAIL;
  // The part only becomes the auto-name father of an element that has come to a new father, not of one that
  // leaves its father or is reordered there.
  const bool isAppended =
      kind >= ZORIFmInit::FMAggregation_Append && kind <= ZORIFmInit::FMAggregation_AppendInCFS;
  // `isAppended` tests a range, so it depends on the order of the FMAggregation values: one
  // inserted between FMAggregation_Append and FMAggregation_AppendInCFS would count as appending.
  // A father that isn't a part is assigned whatever the kind.
  if (ZORIPrtPart_var(followed) && !isAppended) return S_FALSE;
  return SetAutoNameFather(element, followed);
}

// Passes the father that the feature itself follows on to its direct children. The feature's own
// auto-name father isn't set here.
HRESULT TrevalonAliasBasicServices::AutoNameFather(ZORBaseUnknown* feature) {
  if (!feature) return ArgumentError();
  ZORISpecObject_var followed;
  if (Failed(GetAutoNameFather(feature, &followed.Receive())) || !followed) return E_FAIL;
  return SetAutoNameFatherForDirectChild(feature, followed);
}

HRESULT TrevalonAliasBasicServices::SetAutoNameFatherForDirectChild(ZORBaseUnknown* feature,
                                                                    ZORISpecObject* father) {
  if (!feature) return ArgumentError();
  const ZORIDescendants_var descendants(feature);
  if (!father || !descendants) return E_FAIL;
  ZORListValZORISpecObject_var children;
  descendants->GetDirectChildren(ZORISpecObject::ClassName(), children);
  for (const ZORISpecObject_var& child : children) {
    // A child that fails is skipped without stopping the others or changing the S_OK at the end. A
    // child that keeps its name answers S_FALSE, so it is announced as well.
    if (child && Succeeded(SetAutoNameFather(child, father))) {
      // The feature was just pasted, so the user interface has to learn of its children.
      TrevalonBaseUIServices::SendAppendNotification(feature, child);
    }
  }
  return S_OK;
}

HRESULT TrevalonAliasBasicServices::SeparateSuffix(const ZORUnicodeString& name, ZORUnicodeString& prefix,
                                                   ZORUnicodeString& suffix,
                                                   const ZORUnicodeString& separator) {
  const ZORUnicodeString whole = name;  // `prefix` or `suffix` may be the same text as `name`
  prefix = "";
  suffix = "";
  const int length = whole.GetLengthInChar();
  // Three characters are the least that leave one on each side of the separator. Both outputs are
  // already empty when the arguments are refused.
  if (length < 3 || separator.GetLengthInChar() != 1) return ArgumentError();
  const int position = whole.SearchSubString(separator);
  // A separator at position 0 would leave an empty prefix, so it is treated like a missing one.
  if (position < 1) return S_FALSE;
  prefix = whole.SubString(0, position);
  // The suffix starts after the separator. For "Pad.12" split at ".", the length is 6 and the
  // position 3, so the prefix is the 3 characters from 0, "Pad", and the suffix the 6 - 3 - 1 = 2
  // characters from 4, "12".
  suffix = whole.SubString(position + 1, length - position - 1);
  return S_OK;
}

HRESULT TrevalonAliasBasicServices::UpdateAliasIfNessary(ZORBaseUnknown* feature, ZORBoolean& renamed) {
  renamed = FALSE;
  if (!feature) return ArgumentError();
  ZORPartElementsNamingMode mode = ZORPartElementsNamingMode_None;
  if (Failed(TrevalonSettingsServices::GetPartElementsNamingMode(mode))) return E_FAIL;
  // Sketches and 3D sketched geometry are exempt from the check. S_OK with `renamed` FALSE
  // therefore doesn't prove that the name is unique.
  if (mode == ZORPartElementsNamingMode_None || ZORISketch_var(feature) ||
      ZORI3DSketchedGeometry_var(feature) || TrevalonFlags::FM_NO_CHECK_NAME()) {
    return S_OK;
  }
  ZORUnicodeString newName;
  const HRESULT result = ZORMmrRenamingServices::CheckAndChangeFeatureName(feature, newName);
  // S_FALSE: the name wasn't unique, and the host has changed it.
  renamed = result == S_FALSE && !newName.IsEmpty() ? TRUE : FALSE;
  // The host's answer is passed on as it is, so a caller has to read `renamed` to learn of a new
  // name: S_FALSE with an empty `newName` leaves it FALSE.
  return result;
}
