// Gives an imported input handle the same selections and parameters as its source.
#include <vector>

#include "ArgumentError.h"
#include "Attribute.h"
#include "ForEach.h"
#include "NamedIdentifiers.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TrevalonParameterBasicServices.h"
#include "ZORICFS.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIKeshParm.h"
#include "ZORIMfBRep.h"
#include "ZORIMfIntersectionEdge.h"
#include "ZORKesh.h"
#include "ZORMbiErrorServices.h"
#include "ZOROmxAny.h"

using Values = TrevalonOmxAnyBasicServices;
using Selections = std::vector<ZORISpecObject_var>;

struct TrevalonImportIHServices::ImportedAttribute {
  ZORISpecAttrAccess_var own, other;  // of the copy, and of its source
  ZORISpecAttrKey_var ownKey, otherKey;
  ZORBaseUnknown* import = nullptr;
  ZORICFS* sourceCFS = nullptr;
  ZORICFS* targetCFS = nullptr;
};

namespace {

Selections ReadSelections(const ZORISpecAttrAccess_var& access, const ZORISpecAttrKey_var& key) {
  Selections selections;
  const int size = access->GetListSize(key);
  for (int i = size ? 1 : 0; i <= size; ++i) {  // an attribute that is no list has its value at 0
    ZORISpecObject_var selection;
    access->GetSpecObject(key, i, selection.Receive());
    if (selection) selections.push_back(selection);
  }
  return selections;
}

// Finds the place of a source's selection among those that the copy took over the last time; 0 for a new
// selection. A copy that remembers none has its selections in the order of the source: then the answer is
// `nextPlace`.
int FindPlaceAmong(const ZOROmxAny& remembered, const ZORISpecObject_var& selection, int nextPlace) {
  if (!remembered.Size()) return nextPlace;
  int place = 0;
  Values::LocateSpecInListIdentifier(selection, remembered, place);
  return place;
}

}  // namespace

HRESULT TrevalonImportIHServices::ManageBrepsAttrKeys(ZORBaseUnknown* copy, ZORISpecObject* source,
                                                      ZORICFS* sourceCFS, ZORICFS* targetCFS, ZORBoolean,
                                                      ZORBoolean) {
  if (!copy || !source || !sourceCFS || !targetCFS) return ArgumentError();
  const ZORIFmInputHandle_var own(copy), other(source);
  ZORIFunctionalSpecification_var import;
  if (!own || !other || Failed(own->GetFunctionalSpecification(&import.Receive())) || !import) return E_FAIL;
  ZORListValZORBaseUnknown_var ownCarriers, carriers;
  ZORListValZORISpecAttrKey_var ownKeys, keys;
  if (Failed(own->GetBrepsAttrKeys(ownCarriers, ownKeys)) || Failed(other->GetBrepsAttrKeys(carriers, keys)))
    return S_FALSE;
  const int size = keys.Size();
  ZOROmxAny remembered, allCopied;
  if (carriers.Size() != size || ownKeys.Size() != size || ownCarriers.Size() != size ||
      Failed(GetIHListOfSourceBRepsIdentifier(copy, remembered))) {
    return E_FAIL;
  }
  bool all = true;
  for (int i = 1; i <= size; ++i) {
    const ImportedAttribute attribute{ownCarriers[i], carriers[i], ownKeys[i], keys[i],
                                      import,         sourceCFS,   targetCFS};
    const bool isSame = attribute.own && attribute.other && ownKeys[i] && keys[i] &&
                        ownKeys[i]->GetName() == keys[i]->GetName();
    ZOROmxAny copied, entry;
    if (keys[i]) Values::GetIdentifiers(remembered, keys[i]->GetName(), copied);
    all = isSame && Succeeded(ManageBrepsAttrKey(attribute, copied)) && all;
    if (!keys[i]) continue;
    AppendNamed(keys[i]->GetName(), copied, entry);
    allCopied.Append(entry);
  }
  // The identifiers are stored even after a failure, as some attributes may have got new selections.
  const HRESULT kept = SetIHListOfSourceBRepsIdentifier(copy, allCopied);
  return all ? kept : E_FAIL;
}

// Gives the attribute the selections that it has in the source. A selection that was copied before keeps its
// copy. Only an edge between features is copied anew, as another piece of it may be selected now; if that
// fails, the old copy stays. A new selection is left out while DuplicateBRep answers S_FALSE for it. When
// DuplicateBRep fails for a new selection, the attribute keeps all its old selections: E_FAIL.
HRESULT TrevalonImportIHServices::ManageBrepsAttrKey(const ImportedAttribute& attribute,
                                                     ZOROmxAny& remembered) {
  const auto& [own, other, ownKey, otherKey, import, sourceCFS, targetCFS] = attribute;
  const Selections copies = ReadSelections(own, ownKey), selected = ReadSelections(other, otherKey);
  Selections wanted, made;
  ZOROmxAny taken;
  bool all = true;
  for (const ZORISpecObject_var& selection : selected) {
    ZOROmxAny identifier;
    Values::GetIdentifier(selection, identifier);
    const int place = FindPlaceAmong(remembered, selection, static_cast<int>(wanted.size()) + 1);
    const auto keep = [&](const ZORISpecObject_var& copy) {
      wanted.push_back(copy);
      taken.Append(identifier);
    };
    const bool hasCopy = place > 0 && place <= static_cast<int>(copies.size());
    if (hasCopy && !ZORIMfIntersectionEdge_var(selection)) {
      keep(copies[place - 1]);
      continue;
    }
    ZORIMfBRep_var copy;
    const HRESULT copied = TrevalonBRepServices::DuplicateBRep(
        import, nullptr, other, own, sourceCFS, targetCFS, ZORIMfBRep_var(selection), &copy.Receive());
    if (!copy && hasCopy) {
      if (Failed(copied)) ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
      keep(copies[place - 1]);
      continue;
    }
    if (copied == S_FALSE) continue;
    if (!copy) {
      Trace("Import", [&] {
        return "==> DuplicateBRep Error  source BRep " + Dump(selection) + " In Attribute " +
               ownKey->GetName() + " of InputHandle " + Dump(own) + " of Import " + Dump(import);
      });
      all = false;
      break;
    }
    made.emplace_back(copy);
    keep(made.back());
  }
  // Deletes the former copies that aren't kept or, after a failure, the new copies.
  for (const ZORISpecObject_var& old : all ? copies : made) {
    if (!all || std::ranges::find(wanted, old) == wanted.end()) TrevalonBasicServices::DeleteFeature(old);
  }
  if (!all) return E_FAIL;
  for (const ZORISpecObject_var& selection : made) own->SetSpecObject(ownKey, selection);
  for (int i = 0; i < static_cast<int>(wanted.size()) && wanted.size() > 1; ++i)
    own->MoveSpecObject(ownKey, wanted[i], i + 1);
  remembered = taken;
  return S_OK;
}

// Gives the parameters of the copy the values that they have in its source.
HRESULT TrevalonImportIHServices::ManageExposedAttrKeys(ZORBaseUnknown* copy, ZORISpecObject* source,
                                                        ZORBoolean, ZORBoolean) {
  if (!copy || !source) return ArgumentError();
  const ZORIFmInputHandle_var handle(source);
  ImportedAttribute attribute;
  attribute.own = copy;
  attribute.other = source;
  ZORListValZORISpecAttrKey_var keys;
  if (!attribute.own || !handle || !attribute.other) return E_FAIL;
  if (Failed(handle->GetExposedAttrKeys(keys))) return S_OK;
  bool all = true;
  for (const ZORISpecAttrKey_var& key : keys) {
    attribute.otherKey = key;
    attribute.ownKey = key ? Attribute(copy, key->GetName()).key : nullptr;
    all = attribute.ownKey && Succeeded(ManageExposedAttrKey(attribute)) && all;
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonImportIHServices::ManageExposedAttrKey(const ImportedAttribute& attribute) {
  const auto& [own, other, ownKey, otherKey, import, sourceCFS, targetCFS] = attribute;
  if (!other->IsValued(otherKey)) return own->IsValued(ownKey) ? own->UnsetValue(ownKey) : S_OK;
  const auto parameterOf = [](ZORISpecAttrAccess* access, ZORISpecAttrKey* key) {
    return ZORIKeshParm_var(ZORKesh_GetParm(access, key, 1));
  };
  const ZORIKeshParm_var from = parameterOf(other, otherKey), to = parameterOf(own, ownKey);
  return from && to ? TrevalonParameterBasicServices::CopyKeshParmValue(from, to, TRUE) : E_FAIL;
}
