#include "TrevalonImportAttributesServices.h"

#include "ArgumentError.h"
#include "MadeAttribute.h"
#include "TrevalonImportServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "UpdateTrace.h"
#include "ZOROmxAny.h"

namespace {

constexpr const char* ResultInfos = "_ResultInfos";
constexpr const char* CreationLevel = "_CreationImportModifLevel";
constexpr const char* NoOperand = "FM_Empty_PartialImport";

Attribute MadeResultInfos(ZORBaseUnknown* frtc) {
  return MadeAttribute(frtc, ResultInfos, tk_list, tk_octet);
}

}  // namespace

HRESULT TrevalonImportAttributesServices::GetImportType(ZORBaseUnknown* import, ZORFmImportType& type) {
  type = ZORFmImportType_Unknown;
  if (!import) return ArgumentError();
  if (!ZORISpecAttrAccess_var(import)) return E_FAIL;
  const Attribute stored(import, "_ImportType");
  if (!stored.IsValued()) {
    type = ZORFmImportType_FunctionalBody;
    return S_FALSE;
  }
  const int value = stored.access->GetInteger(stored.key);
  if (value < ZORFmImportType_FunctionalBody || value > ZORFmImportType_FunctionalSpecification)
    return E_FAIL;
  type = static_cast<ZORFmImportType>(value);
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::IsAPartialImport(ZORBaseUnknown* import, ZORBoolean& partial,
                                                           int& count) {
  partial = FALSE;
  count = 0;
  if (!import) return ArgumentError();
  if (!ZORISpecAttrAccess_var(import)) return E_FAIL;
  const Attribute stored(import, "_FRTCBucketNamesToImport");
  if (!stored.IsValued()) return S_FALSE;
  ZORListValZORUnicodeString operands;
  if (Failed(stored.access->GetListString(stored.key, operands)) || !operands.Size()) return E_FAIL;
  partial = TRUE;
  count = operands.Size() == 1 && operands[1] == NoOperand ? 0 : operands.Size();
  return S_OK;
}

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

HRESULT TrevalonImportAttributesServices::RazFRTCResultInfos(ZORBaseUnknown* frtc) {
  if (!frtc) return ArgumentError();
  const Attribute stored = MadeResultInfos(frtc);
  if (!stored || Failed(stored.access->UnsetValue(stored.key))) return E_FAIL;
  TraceUpdate([&] { return ">>> RAZ ATTRIBUTE (" + stored.key->GetName() + ") on feature " + Dump(frtc); });
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::GetCreationImportModifLevel(ZORBaseUnknown* import, short& level) {
  if (!import) return ArgumentError();
  const Attribute stored(import, CreationLevel);
  if (!stored) return E_FAIL;
  if (!stored.IsValued()) return S_FALSE;
  level = static_cast<short>(stored.access->GetInteger(stored.key));
  return S_OK;
}

HRESULT TrevalonImportAttributesServices::SetCreationImportModifLevel(ZORBaseUnknown* import, short level) {
  if (!import) return ArgumentError();
  const Attribute stored = MadeAttribute(import, CreationLevel, tk_integer);
  return stored ? stored.access->SetInteger(stored.key, level) : E_FAIL;
}

HRESULT TrevalonImportAttributesServices::RattrapCreationImportModifLevelAttribute(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration) {
  if (!import) return ArgumentError();
  short level = -1;
  if (Failed(TrevalonImportServices::GetSoftVersion(import, configuration, level))) return E_FAIL;
  if (level < 1) return S_FALSE;
  short stored = -1;
  if (GetCreationImportModifLevel(import, stored) == S_OK && stored == level) return S_OK;
  return SetCreationImportModifLevel(import, level);
}
