// Tells the type of a source, whether it is active, and whether a modifier has changed it.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "OwnedList.h"
#include "Says.h"
#include "SourceState.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "ZORFmIsSourceStatus.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUDFFunctionalSpecification.h"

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

// Tells whether the source gives its shape, and whether one of `modifiers` modifies it.
HRESULT TrevalonImportServices::GetSourceStatus(ZORBaseUnknown* source, ZORFmIsSourceStatus& status,
                                                ZORListValZORBaseUnknown_var* modifiers) {
  status.Raz();
  if (!source) return ArgumentError();
  ZORBoolean isElementary = FALSE;
  if (Failed(TrevalonElementaryImportServices::IsAElementaryImport(source, isElementary)) ||
      Failed(GivesItsShape(source, status.activated))) {
    return E_FAIL;
  }
  // A piece of an import also counts as off, or as modified, if it remembers that its own source is.
  ZORBoolean isItsSourceActive = TRUE;
  if (isElementary && (Failed(TrevalonImportEFSServices::GetSourceEFSActivity(source, isItsSourceActive)) ||
                       Failed(TrevalonImportEFSServices::GetSourceEFSModified(source, status.modified)))) {
    return E_FAIL;
  }
  if (!isItsSourceActive) status.activated = FALSE;
  if (!modifiers || status.modified) return S_OK;

  ZORListValZORBaseUnknown_var ownModifiers;
  if (!Says(&TrevalonImportServices::IsSourceModified, source, &ownModifiers)) return S_OK;
  for (const ZORBaseUnknown_var& modifier : ownModifiers) {
    if (modifiers->Locate(modifier)) status.modified = TRUE;
  }
  return S_OK;
}

HRESULT TrevalonImportServices::IsSourceModified(ZORBaseUnknown* source, ZORBoolean& modified,
                                                 ZORListValZORBaseUnknown_var* modifiers) {
  modified = FALSE;
  if (!source) return ArgumentError();
  ZORBoolean isElementary = FALSE;
  ZORBaseUnknown_var import;
  if (Succeeded(
          TrevalonElementaryImportServices::IsAElementaryImport(source, isElementary, &import.Receive())) &&
      isElementary) {
    // A piece of an import is modified if the import is, or if the piece remembers that its own source is.
    const HRESULT code = IsSourceModified(import, modified, modifiers);
    ZORBoolean isItsSourceModified = FALSE;
    if (Failed(TrevalonImportEFSServices::GetSourceEFSModified(source, isItsSourceModified))) return E_FAIL;
    if (isItsSourceModified) modified = TRUE;
    return code;
  }
  // What modifies an instance of a template also modifies the elements inside.
  const auto instance = AncestorOf<ZORIUDFFunctionalSpecification>(source);
  if (instance && Failed(IsSourceModified(instance, modified, modifiers))) return E_FAIL;
  const ZORIFmLocalModifierMngt_var modifiable(source);
  if (!modifiable) return S_FALSE;
  ZORBoolean isItselfModified = FALSE;
  const HRESULT code = modifiable->IsLocallyModified(isItselfModified);
  if (Failed(code)) return E_FAIL;
  if (isItselfModified) modified = TRUE;
  if (!modifiers) return code;
  OwnedList<ZORListValZORBaseUnknown_var> found;
  if (Failed(modifiable->GetLocalModifiers(found.Receive()))) return E_FAIL;
  modifiers->Append(*found);
  return S_OK;
}
