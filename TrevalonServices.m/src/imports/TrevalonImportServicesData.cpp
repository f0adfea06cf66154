// The data of an import while it is made, how it is made up, and what it remembers of its source.
#include "ArgumentError.h"
#include "Flags.h"
#include "ImportedPieces.h"
#include "InternalStatusBits.h"
#include "LateTypes.h"
#include "SourceState.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonFlags.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORICFS.h"
#include "ZORIFmImportData.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

using Status = TrevalonInternalStatusServices;
using Switches = TrevalonDynamicFlagsServices;

// The ways in which an import can be made up.
enum class Structure {
  OwnResults,         // it has the results to connect itself
  ElementaryImports,  // they are those of its elementary imports
  InternalElements,   // elements of a combining shape inside combine these
};

void Decide(ZORFmIsImportData& data, Structure structure) {
  data.withElementaryImport = structure != Structure::OwnResults;
  data.withoutDirectFRTC = structure == Structure::ElementaryImports;
  data.withInternalCFE = structure == Structure::InternalElements;
}

// Reads how an existing import is made up; false when the object is no import.
bool TakeStructure(ZORBaseUnknown* import, ZORFmIsImportData& data) {
  if (!ZORIFmImportMngt_var(import)) return false;
  data.withElementaryImport = TrevalonImportServices::WithElementaryImport(import);
  data.withoutDirectFRTC = TrevalonImportServices::WithoutDirectFRTC(import);
  data.withInternalCFE = TrevalonImportServices::WithInternalCFE(import);
  return true;
}

// What the application wants. Its answer wins over the switch, but for a thin combining shape.
HRESULT AskForInternalElements(const ZORIFmImportMngt& application, ZORSoftwareConfiguration* configuration,
                               const ZORFmIsImportData& data, bool& with) {
  const bool byDefault = Switches::WithInternalCFEForDebug();
  ZORBoolean wanted = FALSE;
  const HRESULT code = application.ForceImportWithInternalCFE(configuration, data.importType, wanted);
  with = wanted;
  if (code == E_NOTIMPL) {
    with = byDefault;
    return S_OK;
  }
  if (with != byDefault) {
    ZORUnicodeString type;
    TrevalonCFSServices::GetCFSType(data.targetCFS, type);
    with = with ? !TrevalonFlags::FM_WITHOUT_INTERNAL_CFE() : type == "ThinPrtCFS";
  }
  return code;
}

// While both switches are off a yes counts as no, and drops `withInternal`, too.
HRESULT AskForElementaryImports(const ZORIFmImportMngt& application, ZORSoftwareConfiguration* configuration,
                                const ZORFmIsImportData& data, bool& with, bool& withInternal) {
  ZORBoolean wanted = FALSE;
  const HRESULT code = application.ForceImportWithElementaryImport(configuration, data.importType, wanted);
  with = code != E_NOTIMPL && wanted && !TrevalonFlags::FM_WITHOUT_ELEMENTARY_IMPORT();
  if (with && !Switches::WithInternalCFEForDebug() && !Switches::ImportFuncSetForDebug())
    with = withInternal = false;
  return code == E_NOTIMPL ? S_OK : code;
}

// S_FALSE when the application leaves it open.
HRESULT DecideByApplication(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                            ZORFmIsImportData& data) {
  const ZORIFmImportMngt_var application(import);
  if (!application) return S_FALSE;
  bool internal = false, elementary = false;
  const HRESULT askedInternal = AskForInternalElements(*application, configuration, data, internal);
  const HRESULT askedElementary =
      AskForElementaryImports(*application, configuration, data, elementary, internal);
  if (Failed(askedInternal) || Failed(askedElementary)) return E_FAIL;
  if (!internal && !elementary) return S_FALSE;
  Decide(data, internal ? Structure::InternalElements : Structure::ElementaryImports);
  return S_OK;
}

HRESULT DecideByDescription(ZORBaseUnknown* import, ZORFmIsImportData& data) {
  const ZORIFunctionalSpecificationDescription_var description(import);
  ZORBoolean internal = FALSE;
  const HRESULT code = description ? description->WithInternalCFE(internal) : E_FAIL;
  if (Failed(code) && code != E_NOTIMPL) return E_FAIL;
  Decide(data, internal && code != E_NOTIMPL                      ? Structure::InternalElements
               : data.importType == ZORFmImportType_FunctionalSet ? Structure::ElementaryImports
                                                                  : Structure::OwnResults);
  return S_OK;
}

// Copies the bit from the source; a success also when that has no status.
HRESULT CopyBit(ZORBaseUnknown* source, ZORBaseUnknown* import, unsigned int bit) {
  ZORBoolean set = FALSE;
  const HRESULT read = Status::ReadInternalStatusBit(source, bit, set);
  return Failed(read) ? read : Status::ForceInternalStatusBit(import, bit, set);
}

HRESULT CopyVersion(const ZORIFmVersionMngt_var& from, const ZORIFmVersionMngt_var& to) {
  int version = -1;
  return !from || !to || Failed(from->GetVersion(version)) || Failed(to->SetVersion(version)) ? E_FAIL : S_OK;
}

}  // namespace

// --- The data of an import while it is made

HRESULT TrevalonImportServices::SetImportDataInCache(ZORBaseUnknown* import, const ZORFmIsImportData& data) {
  if (!import) return ArgumentError();
  const ZORIFmImportData_var cache(import);
  return cache ? cache->SetImportData(data) : S_FALSE;
}

HRESULT TrevalonImportServices::GetImportDataInCache(ZORBaseUnknown* import, ZORFmIsImportData*& data) {
  data = nullptr;
  if (!import) return ArgumentError();
  const ZORIFmImportData_var cache(import);
  return cache ? cache->GetImportData(data) : S_FALSE;
}

HRESULT TrevalonImportServices::ResetImportDataInCache(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  const ZORIFmImportData_var cache(import);
  return cache ? cache->ResetImportData() : S_FALSE;
}

// --- How an import is made up

HRESULT TrevalonImportServices::SetInfosForImportMngt(ZORBaseUnknown* import,
                                                      ZORSoftwareConfiguration* configuration,
                                                      ZORFmIsImportData*& data, ZORBaseUnknown* management) {
  if (!import || !data) return ArgumentError();
  const ZORBaseUnknown_var holder = management ? ZORBaseUnknown_var(management) : data->sourceElement;
  const bool isDecided = holder && TakeStructure(holder, *data);
  if (!isDecided && ZORIFunctionalSpecification_var(holder)) {
    Decide(*data, GivesSeveralShapes(holder) ? Structure::InternalElements : Structure::OwnResults);
  }
  if (holder && data->importType == ZORFmImportType_Unknown) GetSourceImportType(holder, data->importType);
  if (!isDecided && Failed(ManageFmIsImportDataForImport(import, configuration, *data))) return E_FAIL;

  return Failed(Status::ForceInternalStatusBit(import, status_bit::MadeOfElementaryImports,
                                               data->withElementaryImport)) ||
                 Failed(Status::ForceInternalStatusBit(import, status_bit::WithoutOwnResult,
                                                       data->withoutDirectFRTC)) ||
                 Failed(TrevalonCFEServices::SetWithInternalCFE(import, data->withInternalCFE))
             ? E_FAIL
             : S_OK;
}

HRESULT TrevalonImportServices::ManageFmIsImportDataForImport(ZORBaseUnknown* import,
                                                              ZORSoftwareConfiguration* configuration,
                                                              ZORFmIsImportData& data) {
  if (!import) return ArgumentError();
  if (data.importType != ZORFmImportType_FunctionalBody && data.importType != ZORFmImportType_FunctionalSet)
    return S_OK;
  const HRESULT decided = DecideByApplication(import, configuration, data);
  return decided == S_FALSE ? DecideByDescription(import, data) : decided;
}

// --- What an import remembers of its source

HRESULT TrevalonImportServices::SetImportInfos(ZORBaseUnknown* import,
                                               ZORFmIsSelectionImportContext& selection,
                                               ZORBaseUnknown* targetCFS, ZORBaseUnknown* source,
                                               ZORBaseUnknown* sourceCFS, const ZORFmIsSourceStatus& status) {
  if (!import || !targetCFS || !source || !sourceCFS) return ArgumentError();
  const ZORIFmVersionMngt_var version(import), sourceVersion(sourceCFS);
  if (Failed(CopyVersion(sourceVersion, version))) return E_FAIL;

  ZORUnicodeString cfsType;
  ZORFmImportType type{};
  if (Failed(TrevalonCFSServices::GetCFSType(sourceCFS, cfsType)) ||
      Failed(TrevalonSynchronizableAttributesServices::SetCFSType(import, cfsType)) ||
      Failed(TrevalonImportAttributesServices::SetSourceLateType(import, LateTypeOf(source))) ||
      Failed(GetSourceImportType(source, type)) ||
      Failed(TrevalonImportAttributesServices::SetImportType(import, type))) {
    return E_FAIL;
  }
  if (HasActivity(type) &&
      Failed(TrevalonImportAttributesServices::SetSourceActivity(import, status.activated))) {
    return E_FAIL;
  }
  if (type == ZORFmImportType_FunctionalSpecification &&
      Failed(SetInfosCFSMngtFromSource(import, selection, source, sourceCFS, targetCFS))) {
    return E_FAIL;
  }
  ZORUnicodeString key;
  if (Succeeded(sourceVersion->GetInformationKey(key))) version->SetInformationKey(key);
  return S_OK;
}

HRESULT TrevalonImportServices::SetInfosCFSMngtFromSource(ZORBaseUnknown* import,
                                                          ZORFmIsSelectionImportContext& selection,
                                                          ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
                                                          ZORBaseUnknown* targetCFS) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  const auto asks = [&](ZORFmImportBehavior option) { return HasFlags(selection.importBehavior, option); };
  const bool locksEmptyCFS = asks(ZORFmImportBehavior_LockInitEmptyCFS);
  const bool locksContributions = asks(ZORFmImportBehavior_LockManageContributions);
  ZORFmImportType type{};
  if (Failed(Status::ForceInternalStatusBit(import, status_bit::EmptyCFSLocked, locksEmptyCFS)) ||
      Failed(Status::ForceInternalStatusBit(import, status_bit::ContributionsLocked, locksContributions)) ||
      Failed(Status::ForceInternalStatusBit(import, status_bit::WithInternalElements,
                                            asks(ZORFmImportBehavior_WithInternalCFE))) ||
      Failed(GetImportType(import, type))) {
    return E_FAIL;
  }
  if (type != ZORFmImportType_FunctionalSpecification) return S_OK;

  if (!ZORICFS_var(sourceCFS) || !ZORIFunctionalSpecificationDescription_var(source)) return E_FAIL;
  bool all = true;
  // A lock that the selection asked for stays. When the source can't tell its own, the import does without.
  const auto copyLock = [&](unsigned int bit) {
    ZORBoolean set = FALSE;
    if (Succeeded(Status::ReadInternalStatusBit(source, bit, set)))
      all &= Succeeded(Status::ForceInternalStatusBit(import, bit, set));
  };
  if (!locksEmptyCFS) copyLock(status_bit::EmptyCFSLocked);
  if (!locksContributions) copyLock(status_bit::ContributionsLocked);
  all &= Succeeded(CopyBit(source, import, status_bit::OperandsLocked));
  all &= Succeeded(CopyBit(source, import, status_bit::WithInternalElements));
  return all ? S_OK : E_FAIL;
}
