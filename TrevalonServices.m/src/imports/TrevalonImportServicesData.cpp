// Keeps the data of an import while the import is made, decides what the import is made up of, and stores
// what it remembers of its source.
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
  OwnResults,         // the import itself has the results to connect
  ElementaryImports,  // its elementary imports have the results to connect
  InternalElements,   // elements inside the import combine the results of its elementary imports
};

void StoreStructure(ZORFmIsImportData& data, Structure structure) {
  data.withElementaryImport = structure != Structure::OwnResults;
  data.withoutDirectFRTC = structure == Structure::ElementaryImports;
  data.withInternalCFE = structure == Structure::InternalElements;
}

// Reads how an existing import is made up; false when the object is no import.
bool ReadStructure(ZORBaseUnknown* import, ZORFmIsImportData& data) {
  if (!ZORIFmImportMngt_var(import)) return false;
  data.withElementaryImport = TrevalonImportServices::WithElementaryImport(import);
  data.withoutDirectFRTC = TrevalonImportServices::WithoutDirectFRTC(import);
  data.withInternalCFE = TrevalonImportServices::WithInternalCFE(import);
  return true;
}

// Asks the application whether the import gets elements inside. While the debug switch is on, as it is by
// default, the import also gets them when the application doesn't answer. In a combining shape of type
// ThinPrtCFS, it then gets them even when the application says no.
HRESULT AskForInternalElements(const ZORIFmImportMngt& application, ZORSoftwareConfiguration* configuration,
                               const ZORFmIsImportData& data, bool& withInternal) {
  const bool byDefault = Switches::WithInternalCFEForDebug();
  ZORBoolean wanted = FALSE;
  const HRESULT code = application.ForceImportWithInternalCFE(configuration, data.importType, wanted);
  withInternal = wanted;
  if (code == E_NOTIMPL) {
    withInternal = byDefault;
    return S_OK;
  }
  if (withInternal != byDefault) {
    ZORUnicodeString type;
    TrevalonCFSServices::GetCFSType(data.targetCFS, type);
    withInternal = withInternal ? !TrevalonFlags::FM_WITHOUT_INTERNAL_CFE() : type == "ThinPrtCFS";
  }
  return code;
}

// Asks the application whether the import is made of elementary imports. Both debug switches are on by
// default. While both are off, a yes counts as no, and `withInternal` becomes false, too.
HRESULT AskForElementaryImports(const ZORIFmImportMngt& application, ZORSoftwareConfiguration* configuration,
                                const ZORFmIsImportData& data, bool& withElementary, bool& withInternal) {
  ZORBoolean wanted = FALSE;
  const HRESULT code = application.ForceImportWithElementaryImport(configuration, data.importType, wanted);
  withElementary = code != E_NOTIMPL && wanted && !TrevalonFlags::FM_WITHOUT_ELEMENTARY_IMPORT();
  if (withElementary && !Switches::WithInternalCFEForDebug() && !Switches::ImportFuncSetForDebug())
    withElementary = withInternal = false;
  return code == E_NOTIMPL ? S_OK : code;
}

// Asks the application how the import is made up. S_FALSE when this gives the import neither
// elements inside nor elementary imports.
HRESULT DecideStructureByApplication(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                                     ZORFmIsImportData& data) {
  const ZORIFmImportMngt_var application(import);
  if (!application) return S_FALSE;
  bool withInternal = false, withElementary = false;
  const HRESULT askedInternal = AskForInternalElements(*application, configuration, data, withInternal);
  const HRESULT askedElementary =
      AskForElementaryImports(*application, configuration, data, withElementary, withInternal);
  if (Failed(askedInternal) || Failed(askedElementary)) return E_FAIL;
  if (!withInternal && !withElementary) return S_FALSE;
  StoreStructure(data, withInternal ? Structure::InternalElements : Structure::ElementaryImports);
  return S_OK;
}

HRESULT DecideStructureByDescription(ZORBaseUnknown* import, ZORFmIsImportData& data) {
  const ZORIFunctionalSpecificationDescription_var description(import);
  ZORBoolean withInternal = FALSE;
  const HRESULT code = description ? description->WithInternalCFE(withInternal) : E_FAIL;
  if (Failed(code) && code != E_NOTIMPL) return E_FAIL;
  StoreStructure(data, withInternal && code != E_NOTIMPL                  ? Structure::InternalElements
                       : data.importType == ZORFmImportType_FunctionalSet ? Structure::ElementaryImports
                                                                          : Structure::OwnResults);
  return S_OK;
}

// Copies a status bit from the source to the import. Succeeds also when the source has no status.
HRESULT CopyStatusBit(ZORBaseUnknown* source, ZORBaseUnknown* import, unsigned int bit) {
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

// `management`: an import whose structure is taken over, in place of the source's.
HRESULT TrevalonImportServices::SetInfosForImportMngt(ZORBaseUnknown* import,
                                                      ZORSoftwareConfiguration* configuration,
                                                      ZORFmIsImportData*& data, ZORBaseUnknown* management) {
  if (!import || !data) return ArgumentError();
  // When the source is an import itself, the new import is made up like the source.
  const ZORBaseUnknown_var model = management ? ZORBaseUnknown_var(management) : data->sourceElement;
  const bool isDecided = model && ReadStructure(model, *data);
  if (!isDecided && ZORIFunctionalSpecification_var(model)) {
    StoreStructure(*data, GivesSeveralShapes(model) ? Structure::InternalElements : Structure::OwnResults);
  }
  if (model && data->importType == ZORFmImportType_Unknown) GetSourceImportType(model, data->importType);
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
  const HRESULT decided = DecideStructureByApplication(import, configuration, data);
  return decided == S_FALSE ? DecideStructureByDescription(import, data) : decided;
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

// Notes on the import whether it has elements inside, and which of three locks it gets. Two of them only
// count while the body's combining shape is empty: no elements are made there for the import, or the import
// doesn't contribute there. With the third, the import's results must keep their operands.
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
  // EmptyCFSLocked and ContributionsLocked are on already if the selection asks for them. One that is still
  // off is copied from the source, and stays off when the source can't tell it.
  const auto copyLock = [&](unsigned int bit) {
    ZORBoolean set = FALSE;
    if (Succeeded(Status::ReadInternalStatusBit(source, bit, set)))
      all &= Succeeded(Status::ForceInternalStatusBit(import, bit, set));
  };
  if (!locksEmptyCFS) copyLock(status_bit::EmptyCFSLocked);
  if (!locksContributions) copyLock(status_bit::ContributionsLocked);
  // The next two bits always come from the source, whatever the selection asks for.
  all &= Succeeded(CopyStatusBit(source, import, status_bit::OperandsLocked));
  all &= Succeeded(CopyStatusBit(source, import, status_bit::WithInternalElements));
  return all ? S_OK : E_FAIL;
}
