// What a source is, and whether it takes part in its own solid.
#include "ArgumentError.h"
#include "OwnedList.h"
#include "Says.h"
#include "TrevalonActivityServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "ZORFmIsSourceStatus.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"

HRESULT TrevalonImportServices::GetSourceImportType(ZORBaseUnknown* element, ZORFmImportType& type) {
  type = ZORFmImportType_Unknown;
  if (!element) return ArgumentError();
  if (ZORIFunctionalBody_var(element)) {
    type = ZORFmImportType_FunctionalBody;
  } else if (ZORIFunctionalSet_var(element)) {
    type = ZORFmImportType_FunctionalSet;
  } else if (ZORIFunctionalSpecification_var(element)) {
    type = ZORFmImportType_FunctionalSpecification;
  }
  return type == ZORFmImportType_Unknown ? E_FAIL : S_OK;
}

HRESULT TrevalonImportServices::GetSourceStatus(ZORBaseUnknown* source, ZORFmIsSourceStatus& status,
                                                ZORListValZORBaseUnknown_var* modifiers) {
  status.Raz();
  if (!source) return ArgumentError();
  ZORBoolean isElementary = FALSE;
  if (Failed(TrevalonElementaryImportServices::IsAElementaryImport(source, isElementary))) return E_FAIL;
  if (isElementary) {
    return Failed(TrevalonImportEFSServices::GetSourceEFSActivity(source, status.activated)) ||
                   Failed(TrevalonImportEFSServices::GetSourceEFSModified(source, status.modified))
               ? E_FAIL
               : S_OK;
  }
  if (Failed(TrevalonActivityServices::IsActive(source, status.activated, ZORMbiActivity_Default)))
    return E_FAIL;
  if (!modifiers) return S_OK;

  ZORListValZORBaseUnknown_var own;
  if (!Says(&TrevalonImportServices::IsSourceModified, source, &own)) return S_OK;
  for (const ZORBaseUnknown_var& modifier : own) {
    if (modifiers->Locate(modifier)) status.modified = TRUE;
  }
  return S_OK;
}

HRESULT TrevalonImportServices::IsSourceModified(ZORBaseUnknown* source, ZORBoolean& modified,
                                                 ZORListValZORBaseUnknown_var* modifiers) {
  modified = FALSE;
  if (!source) return ArgumentError();
  const ZORIFmLocalModifierMngt_var modifiable(source);
  if (!modifiable) return S_FALSE;
  const HRESULT code = modifiable->IsLocallyModified(modified);
  if (Failed(code)) return E_FAIL;
  if (!modifiers) return code;
  OwnedList<ZORListValZORBaseUnknown_var> found;
  if (Failed(modifiable->GetLocalModifiers(found.Receive()))) return E_FAIL;
  modifiers->Append(*found);
  return S_OK;
}
