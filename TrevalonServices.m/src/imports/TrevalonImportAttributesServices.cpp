/*
 * Keeps the lasting data of an import, and of its results to connect, in attributes of their
 * features. Getters look a value up through Attribute; setters go through MadeAttribute with the
 * type of the value, then write. Texts, transformations and flags share helpers, while the other
 * values are handled in their own methods. A missing value isn't reported alike everywhere:
 * depending on the getter it is S_FALSE, S_OK with an empty result, or E_FAIL, and callers rely on
 * the difference. The creation level is also compared with the version that TrevalonImportServices
 * reports, and recorded again when the two differ.
 */
#include "TrevalonImportAttributesServices.h"

#include <memory>

#include "ArgumentError.h"
#include "KeptFlag.h"
#include "MadeAttribute.h"
#include "TopicTrace.h"
#include "TrevalonImportServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "ZORIFmSlaveImportMngt.h"
#include "ZOROmxAny.h"

namespace {

// Getter and setter of a value share one of these names. Values that are already stored under a
// name are no longer found once it is changed here.
constexpr const char* ImportName = "_ImportName";
constexpr const char* ImportType = "_ImportType";
constexpr const char* SourceLateType = "_SourceLateType";
constexpr const char* SourceActivity = "_SourceActivity";
constexpr const char* SourceModified = "_SourceModified";
constexpr const char* UserKey = "_MML_UserKey";
constexpr const char* PositioningMatrix = "PositioningMatrix";
constexpr const char* LinkTransformation = "_MML_Transfo";
constexpr const char* UserTransformation = "_MML_UserTransfo";
constexpr const char* MasterImport = "_MasterImport";
constexpr const char* BridgeMappingTable = "_BridgeMappingTable";
constexpr const char* OperandsToImport = "_FRTCBucketNamesToImport";
// Unlike the names above, this one is used on the result to connect that the caller passes, not on
// the import.
constexpr const char* ResultInfos = "_ResultInfos";
constexpr const char* CreationLevel = "_CreationImportModifLevel";

// Shared by the setter and the reset, so that both work on the same list of octets, the form which
// the octet sequence services read and write.
Attribute MadeResultInfos(ZORBaseUnknown* frtc) {
  return MadeAttribute(frtc, ResultInfos, tk_list, tk_octet);
}

// Reads a text from an attribute of the import. When it has no value, the text is empty, and the answer is
// `without`.
HRESULT ReadText(ZORBaseUnknown* import, const char* name, HRESULT without, ZORUnicodeString& text) {
  // Emptied before the checks, so that a failure can't leave an old text with the caller.
  text = "";
  if (!import) return ArgumentError();
  const Attribute stored(import, name);
  if (!stored.access) return E_FAIL;
  // A missing access is a failure, but a missing value is for the caller of this helper to judge,
  // through `without`.
  if (!stored.IsValued()) return without;
  text = stored.access->GetString(stored.key);
  return S_OK;
}

// An empty text is passed on like any other; nothing here removes a text again.
HRESULT WriteText(ZORBaseUnknown* import, const char* name, const ZORUnicodeString& text) {
  if (!import) return ArgumentError();
  const Attribute stored = MadeAttribute(import, name, tk_string);
  return stored ? stored.access->SetString(stored.key, text) : E_FAIL;
}

// Reads a transformation from an attribute of the import. When it has no value, the pointer is
// null and the answer is `without`.
HRESULT ReadTransformation(ZORBaseUnknown* import, const char* name, HRESULT without,
                           ZORMathTransformation** transformation) {
  if (!import || !transformation) return ArgumentError();
  *transformation = nullptr;
  const Attribute stored(import, name);
  if (!stored.access) return E_FAIL;
  return stored.IsValued()
             ? TrevalonAttributesServices::GetTransfoAttribute(import, stored.key, transformation)
             : without;
}

// Stores a transformation in an attribute of the import; null removes its value.
HRESULT WriteTransformation(ZORBaseUnknown* import, const char* name,
                            const ZORMathTransformation* transformation, ZORBoolean compose) {
  if (!import) return ArgumentError();
  // The attribute is requested for null too, as its key is needed to remove the value. `compose`
  // has no effect in that case.
  const Attribute stored = MadeAttribute(import, name, tk_list, tk_double);
  if (!stored) return E_FAIL;
  return transformation
             ? TrevalonAttributesServices::SetTransfoAttribute(import, stored.key, transformation, compose)
             : stored.access->UnsetValue(stored.key);
}

}  // namespace

// An import without a stored type counts as the import of a body. S_FALSE tells this default from
// a body type that was really stored, which gives S_OK.
HRESULT TrevalonImportAttributesServices::GetImportType(ZORBaseUnknown* import, ZORFmImportType& type) {
  type = ZORFmImportType_Unknown;
  if (!import) return ArgumentError();
  // Checked apart from the value: otherwise an object that can't hold attributes would pass for
  // the import of a body.
  if (!ZORISpecAttrAccess_var(import)) return E_FAIL;
  const Attribute stored(import, ImportType);
  if (!stored.IsValued()) {
    type = ZORFmImportType_FunctionalBody;
    return S_FALSE;
  }
  const int value = stored.access->GetInteger(stored.key);
  // The two constants serve as the lowest and highest valid type. A new type outside this range
  // must be added here and in SetImportType. `type` is still Unknown when the stored number is
  // refused.
  if (value < ZORFmImportType_FunctionalBody || value > ZORFmImportType_FunctionalSpecification)
    return E_FAIL;
  type = static_cast<ZORFmImportType>(value);
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::SetImportType(ZORBaseUnknown* import, const ZORFmImportType& type) {
  if (!import) return ArgumentError();
  // Refused before the attribute is made, so that a bad type leaves the import as it was.
  if (type < ZORFmImportType_FunctionalBody || type > ZORFmImportType_FunctionalSpecification) return E_FAIL;
  const Attribute stored = MadeAttribute(import, ImportType, tk_integer);
  return stored ? stored.access->SetInteger(stored.key, type) : E_FAIL;
}

HRESULT TrevalonImportAttributesServices::GetImportName(ZORBaseUnknown* import, ZORUnicodeString& name) {
  return ReadText(import, ImportName, S_FALSE, name);
}
HRESULT TrevalonImportAttributesServices::SetImportName(ZORBaseUnknown* import,
                                                        const ZORUnicodeString& name) {
  return WriteText(import, ImportName, name);
}
// Here a missing value is a failure, while GetImportName answers S_FALSE for it.
HRESULT TrevalonImportAttributesServices::GetSourceLateType(ZORBaseUnknown* import,
                                                            ZORUnicodeString& lateType) {
  return ReadText(import, SourceLateType, E_FAIL, lateType);
}
HRESULT TrevalonImportAttributesServices::SetSourceLateType(ZORBaseUnknown* import,
                                                            const ZORUnicodeString& lateType) {
  return WriteText(import, SourceLateType, lateType);
}
// A missing key still gives S_OK, so only the empty text tells that there is none.
HRESULT TrevalonImportAttributesServices::GetUserKeyInCache(ZORBaseUnknown* import, ZORUnicodeString& key) {
  return ReadText(import, UserKey, S_OK, key);
}
HRESULT TrevalonImportAttributesServices::SetUserKeyInCache(ZORBaseUnknown* import,
                                                            const ZORUnicodeString& key) {
  return WriteText(import, UserKey, key);
}

HRESULT TrevalonImportAttributesServices::GetSourceActivity(ZORBaseUnknown* import, ZORBoolean& active) {
  // Preset for the case that ReadFlag leaves the flag alone: the source then counts as active.
  // GetSourceModified presets TRUE in the same way, so there the source counts as modified.
  active = TRUE;
  return ReadFlag(import, SourceActivity, active);
}
HRESULT TrevalonImportAttributesServices::SetSourceActivity(ZORBaseUnknown* import,
                                                            const ZORBoolean& active) {
  return WriteFlag(import, SourceActivity, active);
}
HRESULT TrevalonImportAttributesServices::GetSourceModified(ZORBaseUnknown* import, ZORBoolean& modified) {
  modified = TRUE;
  return ReadFlag(import, SourceModified, modified);
}
HRESULT TrevalonImportAttributesServices::SetSourceModified(ZORBaseUnknown* import,
                                                            const ZORBoolean& modified) {
  return WriteFlag(import, SourceModified, modified);
}

HRESULT TrevalonImportAttributesServices::GetPositioningMatrix(ZORBaseUnknown* import,
                                                               ZORMathTransformation** matrix) {
  return ReadTransformation(import, PositioningMatrix, S_FALSE, matrix);
}
// This is the only transformation here for which the caller chooses `compose`; the setters of the
// other two pass FALSE.
HRESULT TrevalonImportAttributesServices::SetPositioningMatrix(ZORBaseUnknown* import,
                                                               const ZORMathTransformation* matrix,
                                                               ZORBoolean compose) {
  return WriteTransformation(import, PositioningMatrix, matrix, compose);
}
// Without a stored value the answer is S_OK with a null pointer, so callers must test the pointer
// and not only the code. The same holds for GetUserTransfoForFRTCInCache, whereas
// GetPositioningMatrix answers S_FALSE.
HRESULT TrevalonImportAttributesServices::GetMMLTransfoForFRTCInCache(
    ZORBaseUnknown* import, ZORMathTransformation** transformation) {
  return ReadTransformation(import, LinkTransformation, S_OK, transformation);
}
HRESULT TrevalonImportAttributesServices::SetMMLTransfoForFRTCInCache(
    ZORBaseUnknown* import, const ZORMathTransformation* transformation) {
  return WriteTransformation(import, LinkTransformation, transformation, FALSE);
}
HRESULT TrevalonImportAttributesServices::GetUserTransfoForFRTCInCache(
    ZORBaseUnknown* import, ZORMathTransformation** transformation) {
  return ReadTransformation(import, UserTransformation, S_OK, transformation);
}
HRESULT TrevalonImportAttributesServices::SetUserTransfoForFRTCInCache(
    ZORBaseUnknown* import, const ZORMathTransformation* transformation) {
  return WriteTransformation(import, UserTransformation, transformation, FALSE);
}

HRESULT TrevalonImportAttributesServices::GetMasterImport(ZORBaseUnknown* import,
                                                          ZORIFmSlaveImportMngt** master) {
  if (!import || !master) return ArgumentError();
  *master = nullptr;
  const Attribute stored(import, MasterImport);
  // Must stay a failure: AskMaster takes success with a null master to mean that the import has
  // none, and would go on without asking.
  if (!stored.access) return E_FAIL;
  // The attribute holds a plain feature, so the interface of the master is asked for again here.
  // `found` is null when there is no feature or when it lacks that interface.
  ZORIFmSlaveImportMngt_var found(stored.GetFeature());
  return HandOut(found, master);
}

HRESULT TrevalonImportAttributesServices::SetMasterImport(ZORBaseUnknown* import,
                                                          ZORIFmSlaveImportMngt* master) {
  // Null is refused, so this method can replace a master but not remove it.
  if (!import || !master) return ArgumentError();
  const Attribute stored = MadeAttribute(import, MasterImport, tk_specobject);
  return stored ? stored.access->SetSpecObject(stored.key, ZORISpecObject_var(master)) : E_FAIL;
}

HRESULT TrevalonImportAttributesServices::GetBridgeMappingTable(ZORBaseUnknown* import,
                                                                ZORListValZORUnicodeString& table) {
  // Cleared first, so that entries from an earlier call don't survive a failure.
  table.RemoveAll();
  if (!import) return ArgumentError();
  const Attribute stored(import, BridgeMappingTable);
  // An import without a table gives E_FAIL, not S_FALSE, so the code doesn't tell a missing table
  // from a failed read.
  return stored.IsValued() ? stored.access->GetListString(stored.key, table) : E_FAIL;
}

HRESULT TrevalonImportAttributesServices::SetBridgeMappingTable(ZORBaseUnknown* import,
                                                                const ZORListValZORUnicodeString& table) {
  if (!import) return ArgumentError();
  const Attribute stored = MadeAttribute(import, BridgeMappingTable, tk_list, tk_string);
  return stored ? stored.access->SetListString(stored.key, table) : E_FAIL;
}

// S_FALSE with a null list means that no choice of operands is stored. The list may hold NoOperand
// as its only entry, which stands for an empty choice and must not be taken for the name of an
// operand.
HRESULT TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(ZORBaseUnknown* import,
                                                                     ZORListValZORUnicodeString*& operands) {
  operands = nullptr;
  if (!import) return ArgumentError();
  const Attribute stored(import, OperandsToImport);
  if (!stored.access) return E_FAIL;
  if (!stored.IsValued()) return S_FALSE;
  auto read = std::make_unique<ZORListValZORUnicodeString>();
  // An empty list counts as a failure, because the setter never stores one.
  if (Failed(stored.access->GetListString(stored.key, *read)) || !read->Size()) return E_FAIL;
  // From here on the list belongs to the caller, who must delete it. Until then the unique_ptr
  // frees it on a failure.
  operands = read.release();
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::SetFRTCBucketNamesToImport(
    ZORBaseUnknown* import, const ZORListValZORUnicodeString* operands) {
  if (!import || !operands) return ArgumentError();
  const Attribute stored = MadeAttribute(import, OperandsToImport, tk_list, tk_string, sp_IN);
  if (!stored) return E_FAIL;
  // An empty choice can't be stored as an empty list, which both readers refuse. It becomes a list
  // with the single entry NoOperand: IsAPartialImport then answers TRUE with a count of 0.
  if (operands->Size()) return stored.access->SetListString(stored.key, *operands);
  ZORListValZORUnicodeString none;
  none.Append(NoOperand);
  return stored.access->SetListString(stored.key, none);
}

HRESULT TrevalonImportAttributesServices::IsAPartialImport(ZORBaseUnknown* import, ZORBoolean& partial,
                                                           int& count) {
  partial = FALSE;
  count = 0;
  if (!import) return ArgumentError();
  if (!ZORISpecAttrAccess_var(import)) return E_FAIL;
  const Attribute stored(import, OperandsToImport);
  // Without a stored choice the import isn't partial, and the count of 0 says nothing. Only
  // together with `partial` does 0 mean that no operand is taken.
  if (!stored.IsValued()) return S_FALSE;
  ZORListValZORUnicodeString operands;
  if (Failed(stored.access->GetListString(stored.key, operands)) || !operands.Size()) return E_FAIL;
  partial = TRUE;
  // The list counts from 1, so operands[1] is its first entry. Three stored names give 3, one
  // ordinary name gives 1, and NoOperand alone gives 0.
  count = operands.Size() == 1 && operands[1] == NoOperand ? 0 : operands.Size();
  return S_OK;
}

// S_FALSE means that nothing is recorded, as after RazFRTCResultInfos. `infos` is then left as the
// caller passed it.
HRESULT TrevalonImportAttributesServices::GetFRTCResultInfos(ZORBaseUnknown* frtc, ZOROmxAny& infos) {
  if (!frtc) return ArgumentError();
  if (!ZORISpecAttrAccess_var(frtc)) return E_FAIL;
  const Attribute stored(frtc, ResultInfos);
  return stored.IsValued()
             ? TrevalonOmxAnyBasicServices::GetOmxAnyInSequenceOctetAttribute(frtc, stored.key, infos)
             : S_FALSE;
}

HRESULT TrevalonImportAttributesServices::SetFRTCResultInfos(ZORBaseUnknown* frtc, const ZOROmxAny& infos) {
  if (!frtc) return ArgumentError();
  const Attribute stored = MadeResultInfos(frtc);
  return stored
             ? TrevalonOmxAnyBasicServices::SetOmxAnyInSequenceOctetAttribute(frtc, stored.key, infos, FALSE)
             : E_FAIL;
}

// Forgets which result was copied: the result to connect then counts as out of step.
HRESULT TrevalonImportAttributesServices::RazFRTCResultInfos(ZORBaseUnknown* frtc) {
  if (!frtc) return ArgumentError();
  const Attribute stored = MadeResultInfos(frtc);
  // The value is removed, not overwritten with an empty one, so that GetFRTCResultInfos answers
  // S_FALSE afterwards.
  if (!stored || Failed(stored.access->UnsetValue(stored.key))) return E_FAIL;
  Trace("Update",
        [&] { return ">>> RAZ ATTRIBUTE (" + stored.key->GetName() + ") on feature " + Dump(frtc); });
  return S_OK;
}

// `level` is written only with S_OK. On S_FALSE or a failure it keeps what the caller had in it,
// so it should be preset.
HRESULT TrevalonImportAttributesServices::GetCreationImportModifLevel(ZORBaseUnknown* import, short& level) {
  if (!import) return ArgumentError();
  const Attribute stored(import, CreationLevel);
  if (!stored) return E_FAIL;
  if (!stored.IsValued()) return S_FALSE;
  // The attribute holds an integer, but the setter takes a short, so a level written by it fits
  // again.
  level = static_cast<short>(stored.access->GetInteger(stored.key));
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::SetCreationImportModifLevel(ZORBaseUnknown* import, short level) {
  if (!import) return ArgumentError();
  const Attribute stored = MadeAttribute(import, CreationLevel, tk_integer);
  return stored ? stored.access->SetInteger(stored.key, level) : E_FAIL;
}

// Brings the recorded level in line with the one that GetSoftVersion reports. With a reported
// level of 3 and a recorded 2, or none, 3 is written; with a recorded 3 nothing is. For a reported
// 0 the answer is S_FALSE, and a level recorded earlier stays.
HRESULT TrevalonImportAttributesServices::RattrapCreationImportModifLevelAttribute(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration) {
  if (!import) return ArgumentError();
  short level = -1;
  if (Failed(TrevalonImportServices::GetSoftVersion(import, configuration, level))) return E_FAIL;
  // For an import of the oldest generation, nothing is recorded.
  if (level < 1) return S_FALSE;
  short stored = -1;
  // Compares with S_OK because S_FALSE is a success code too, but leaves `stored` at -1. A failed
  // read isn't passed on: the level is then simply written.
  if (GetCreationImportModifLevel(import, stored) == S_OK && stored == level) return S_OK;
  return SetCreationImportModifLevel(import, level);
}
