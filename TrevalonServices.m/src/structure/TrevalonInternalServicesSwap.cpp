// Makes inputs neutral for a while: those of a functional specification, and those of its generators, the
// features inside it that make its results. The specification records the names of these inputs. For an input
// of a generator, "Internal/" stands before the name.
#include "ArgumentError.h"
#include "Features.h"
#include "KeyNamed.h"
#include "OwnedList.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonKeysServices.h"

namespace {

using Names = ZORListValZORUnicodeString;

constexpr const char* s_record = "_SwappedInToNeutralListAttributes";
constexpr std::string_view s_prefixOfGenerators = "Internal/";

// The features whose attributes are changed: the generators, or the specification itself. In the record, the
// names of their attributes begin with `prefix`.
struct Owners {
  std::string_view prefix;
  Features features;
};

// The features inside the specification that make its results.
Owners GeneratorsOf(ZORBaseUnknown* specification) {
  Owners owners{s_prefixOfGenerators, Features()};
  TrevalonFunctionalSpecificationServices::GetAllInternalGeneratorFeature(specification, owners.features);
  return owners;
}

Owners SpecificationItself(ZORBaseUnknown* specification) {
  Owners owners{"", Features()};
  owners.features.Append(specification);
  return owners;
}

// Gives the attribute this quality. S_FALSE when it has the quality already, or doesn't exist. `found`
// becomes true if it exists.
HRESULT SwapQuality(ZORBaseUnknown* owner, const ZORUnicodeString& name, ZORAttrInOut quality, bool& found) {
  const ZORISpecAttrAccess_var access(owner);
  if (!access || name.IsEmpty()) return E_FAIL;
  const ZORISpecAttrKey_var key = KeyNamed(access, name);
  if (!key) return S_FALSE;
  found = true;
  return TrevalonAttributesServices::SwapQualityAttribute(owner, key, quality,
                                                          ZORFmSwapQualityAttributeMode_Default);
}

// The attribute that keeps the record; null when the specification doesn't have it.
ZORISpecAttrKey_var RecordKey(ZORISpecAttrAccess* access) {
  const ZORISpecAttrKey_var declared =
      TrevalonKeysServices::GetKey_FuncSpec_SwappedInToNeutralListAttributes(access);
  return declared && access->HasAttribute(declared) ? declared : KeyNamed(access, s_record);
}

HRESULT WriteRecord(ZORBaseUnknown* specification, const Names& names) {
  const ZORISpecAttrAccess_var access(specification);
  if (!access) return E_FAIL;
  ZORISpecAttrKey_var key = RecordKey(access);
  if (!key) {
    TrevalonAttributesServices::AddAttribute(specification, s_record, tk_list, tk_string, sp_NEUTRAL,
                                             &key.Receive());
  }
  return key ? access->SetListString(key, names) : E_FAIL;
}

}  // namespace

HRESULT TrevalonInternalServices::SwapAttributesNeutralOrIn(ZORBaseUnknown* specification,
                                                            FM_SwapAttribute_mode mode, const Names& names) {
  if (!specification) return ArgumentError();
  if (!names.Size()) return E_FAIL;
  const ZORAttrInOut quality = mode == FM_SwapAttribute_mode_In ? sp_IN : sp_NEUTRAL;
  OwnedList<Names> recorded;
  GetSwappedInToNeutralListAttributes(specification, recorded.Receive());
  Names record = *recorded;
  bool allSwapped = true;
  for (const Owners& owners : {GeneratorsOf(specification), SpecificationItself(specification)}) {
    for (const ZORBaseUnknown_var& owner : owners.features) {
      for (const ZORUnicodeString& name : names) {
        bool found = false;
        const HRESULT swapped = SwapQuality(owner, name, quality, found);
        if (Failed(swapped)) allSwapped = false;
        if (swapped == S_OK) record.Append(ZORUnicodeString(std::string(owners.prefix)) + name);
      }
    }
  }
  record.RemoveDuplicates();
  if (record.Size() && Failed(WriteRecord(specification, record))) return E_FAIL;
  return allSwapped ? S_OK : E_FAIL;
}

HRESULT TrevalonInternalServices::RestoreAttributesIn(ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  OwnedList<Names> record;
  GetSwappedInToNeutralListAttributes(specification, record.Receive());
  if (!record.Size()) return S_OK;

  const Owners generators = GeneratorsOf(specification);
  const Owners itself = SpecificationItself(specification);
  Names missing;  // attributes that may come back when their application is loaded
  bool allRestored = true;
  for (const ZORUnicodeString& entry : record) {
    const bool isOfGenerators = entry.GetText().starts_with(s_prefixOfGenerators);
    const ZORUnicodeString name(isOfGenerators ? entry.GetText().substr(s_prefixOfGenerators.size())
                                               : entry.GetText());
    if (name.IsEmpty()) continue;
    bool found = false;
    for (const ZORBaseUnknown_var& owner : (isOfGenerators ? generators : itself).features) {
      if (Failed(SwapQuality(owner, name, sp_IN, found))) allRestored = false;
    }
    if (!found) missing.Append(entry);
  }
  if (!allRestored) return E_FAIL;
  if (missing.Size()) return WriteRecord(specification, missing);
  const ZORISpecAttrAccess_var access(specification);
  return access->UnsetValue(RecordKey(access));
}

HRESULT TrevalonInternalServices::GetSwappedInToNeutralListAttributes(ZORBaseUnknown* specification,
                                                                      Names*& names) {
  if (!specification) return ArgumentError();
  delete names;
  names = nullptr;
  const ZORISpecAttrAccess_var access(specification);
  const ZORISpecAttrKey_var key = access ? RecordKey(access) : nullptr;
  if (!key || !access->IsValued(key)) return E_FAIL;
  Names record;
  if (access->GetListString(key, record) != S_OK) return E_FAIL;
  names = new Names(record);
  return S_OK;
}
