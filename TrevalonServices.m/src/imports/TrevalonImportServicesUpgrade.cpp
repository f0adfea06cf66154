// How an import follows the combining shape of its source to a new version: it gets a result for each new
// operand that it is to take, and loses those that the source doesn't offer any more. If necessary, the
// combining shape around the import is upgraded with it.
#include <list>
#include <memory>

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "ImportSteps.h"
#include "ImportTransformations.h"
#include "LinkInput.h"
#include "MadeFeature.h"
#include "MasterImport.h"
#include "ReturnNewError.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonSynchronizableAttributesServices.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORIContainer.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmUpgradeMngt.h"
#include "ZORIFmVersionMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORSoftwareConfiguration.h"

namespace {

using Self = TrevalonImportServices;
using ImportAttributes = TrevalonImportAttributesServices;
using Errors = TrevalonErrorObjServices;
using Names = ZORListValZORUnicodeString;

// The place where the caller wants to get an object. If he has put an object there, only the same object or
// null is accepted.
template <class T>
class CallersPlace {
 public:
  explicit CallersPlace(T** place) : m_place(place) {
    if (place) m_expected = ZORHandle<T>::Adopt(std::exchange(*place, nullptr));
  }
  bool Accepts(const ZORHandle<T>& found) const { return !found || !m_expected || found == m_expected; }
  void Give(ZORHandle<T> found) const {
    if (m_place) *m_place = found.Detach();
  }

 private:
  T** m_place;
  ZORHandle<T> m_expected;
};

// ---- Operands

struct OperandChanges {
  Names added, removed, kept;
};

bool IsChosen(ZORBaseUnknown* import, const ZORUnicodeString& operand) {
  ZORBoolean isImported = FALSE;
  return Succeeded(Self::IsImportedOperand(import, operand, isImported)) && isImported;
}

// Compares the operands of the import with those that its source offers. A new operand counts only if the
// import is to take it.
HRESULT CompareOperands(ZORBaseUnknown* import, ZORICFS* sourceCFS, OperandChanges& changes) {
  const ZORIFunctionalSpecificationDescription_var description(import);
  const ZORIFmImportMngt_var management(import);
  Names own, offered;
  ZORRawCollint flags;
  if (!description || Failed(description->GetOperandsToConnect(own)) ||
      (management && Failed(management->ListOperandsToImport(sourceCFS, offered, flags)))) {
    return E_FAIL;
  }
  for (const ZORUnicodeString& operand : offered) {
    if (own.Locate(operand)) {
      changes.kept.Append(operand);
    } else if (IsChosen(import, operand)) {
      changes.added.Append(operand);
    }
  }
  for (const ZORUnicodeString& operand : own) {
    if (!offered.Locate(operand)) changes.removed.Append(operand);
  }
  return S_OK;
}

// Lists the operands of the import and of all its pieces, without those of dress-ups.
void ListShapeOperands(ZORBaseUnknown* import, Names& operands) {
  const ZORIFunctionalSpecificationDescription_var description(import);
  if (!description) return;
  description->GetAllOperandsToConnect(
      operands, ZORFmManageContribution_Basic | ZORFmManageContribution_InternalFunctionalElement);
}

void AppendToCallersList(const Names& names, Names** list) {
  if (!list) return;
  if (!*list) *list = new Names;
  (*list)->Append(names);
}

// ---- New results

// Finds what a new result is copied from; null when there is nothing.
ZORBaseUnknown_var FindResultSource(ZORBaseUnknown* import, ZORFmImportType type, ZORBaseUnknown* source,
                                    ZORICFS* sourceCFS, const ZORUnicodeString& operand) {
  if (type == ZORFmImportType_FunctionalSpecification) {
    const ZORIFunctionalSpecificationDescription_var description(source);
    ZORBaseUnknown_var frtc;
    if (description) description->GetFunctionalResultToConnect(operand, &frtc.Receive());
    return frtc;
  }
  if (type != ZORFmImportType_FunctionalBody || Self::WithElementaryImport(import)) return nullptr;
  ZORISpecObject_var element;
  TrevalonCFEServices::GetCFEByName(sourceCFS, operand, &element.Receive());
  return element;
}

// Lists the results that stay, in the order in which the import holds them.
HRESULT ListKeptResults(ZORBaseUnknown* import, const Names* removed, ZORListValZORISpecObject_var& frtcs,
                        Names& operands) {
  const ZORIFunctionalSpecificationDescription_var description(import);
  Names own;
  if (!description || Failed(description->GetOperandsToConnect(own))) return E_FAIL;
  for (const ZORUnicodeString& operand : own) {
    ZORBaseUnknown_var frtc;
    if (removed && removed->Locate(operand)) continue;
    if (Failed(description->GetFunctionalResultToConnect(operand, &frtc.Receive())) || !frtc) return E_FAIL;
    frtcs.Append(frtc);
    operands.Append(operand);
  }
  return S_OK;
}

// ---- Who is upgraded: the import alone, or all of the combining shape that it lies in

ZORIFmUpgradeMngt_var FindUpgradeManagement(ZORBaseUnknown* import, ZORFmImportUpgrade upgrade) {
  if (upgrade == ZORFmImportUpgrade_Import) return import;
  return upgrade == ZORFmImportUpgrade_TargetCFS ? CombiningShapeOf(import) : nullptr;
}

// For each import in `others` whose source lies in the part of `import`: updates all specifications that
// contribute to the source's combining shape. The running update may come to them only later.
void UpdateSources(ZORBaseUnknown* import, const ZORListValZORISpecObject_var& others) {
  using Basic = TrevalonBasicServices;
  for (const ZORISpecObject_var& other : others) {
    ZORISpecObject_var source;
    ZORListValZORISpecObject_var specifications;
    TrevalonMMLServices::GetSourceMML(other, &source.Receive(), FALSE);
    if (!source || Basic::GetSpecContainer(source) != Basic::GetSpecContainer(import)) continue;
    TrevalonFunctionalSpecificationServices::GetFuncSpecList(CombiningShapeOf(source), specifications,
                                                             ZORFmSearch_Std);
    for (const ZORISpecObject_var& each : specifications) Basic::UpdateWithoutError(each, nullptr, TRUE);
  }
}

}  // namespace

// `mode`: whether the document of the source is opened when it is closed. `kept` only gets operands when the
// caller also asks for `added` or `removed`.
HRESULT TrevalonImportServices::IsImportUpgradable(ZORBaseUnknown* import, ZORBoolean& upgradable,
                                                   ZORBoolean& toUpgrade, unsigned char mode,
                                                   ZORISpecObject** source, ZORICFS** sourceCFS,
                                                   ZORICFS** targetCFS, Names** added, Names** removed,
                                                   Names** kept) {
  if (!import) return ArgumentError();
  upgradable = toUpgrade = FALSE;
  const CallersPlace<ZORISpecObject> forSource(source);
  const CallersPlace<ZORICFS> forSourceCFS(sourceCFS), forTargetCFS(targetCFS);

  ZORBoolean piecesUpgradable = FALSE, piecesToUpgrade = FALSE;
  const HRESULT askedPieces = WithElementaryImport(import)
                                  ? TrevalonElementaryImportServices::IsElementaryImportUpgradable(
                                        import, piecesUpgradable, piecesToUpgrade, FALSE, nullptr, nullptr,
                                        nullptr, nullptr, nullptr, nullptr)
                                  : S_FALSE;
  ImportEnds ends;
  if (Failed(ImportSteps::ReadEnds(import, ends, mode))) return E_FAIL;
  const bool canFollow =
      ends.upgrade == ZORFmImportUpgrade_Import || ends.upgrade == ZORFmImportUpgrade_TargetCFS;
  OperandChanges changes;
  if ((canFollow && (added || removed) && ZORIFunctionalSpecification_var(import) &&
       Failed(CompareOperands(import, ends.sourceCFS, changes))) ||
      !forSource.Accepts(ends.source) || !forSourceCFS.Accepts(ends.sourceCFS) ||
      !forTargetCFS.Accepts(ends.targetCFS) || Failed(askedPieces)) {
    return E_FAIL;
  }
  forSource.Give(ends.source);
  forSourceCFS.Give(ends.sourceCFS);
  forTargetCFS.Give(ends.targetCFS);
  AppendToCallersList(changes.added, added);
  AppendToCallersList(changes.removed, removed);
  AppendToCallersList(changes.kept, kept);
  upgradable = piecesUpgradable || canFollow;
  // An import with pieces always has to be upgraded, any other unless it is known to be up to date.
  toUpgrade = piecesToUpgrade || ends.upgrade != ZORFmImportUpgrade_UpToDate;
  const bool foundNothing = !ends.source && !ends.sourceCFS && !ends.targetCFS;
  return foundNothing && askedPieces == S_FALSE ? S_FALSE : S_OK;
}

// Makes the results for the operands `added`, removes those for `removed`, and upgrades the application's
// data.
HRESULT TrevalonImportServices::UpgradeImport(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                              ZORICFS* sourceCFS, ZORICFS* targetCFS, const Names* added,
                                              const Names* removed, const Names* kept, ZORBoolean& upgraded) {
  if (!import || !targetCFS) return ArgumentError();
  upgraded = FALSE;
  if (!ZORISpecObject_var(import)) return E_FAIL;
  // While the source can't be reached, the import stays as it is.
  if (!source || !sourceCFS) return S_OK;

  // A piece that can't be upgraded doesn't stop the rest: the failure is reported at the end.
  ZORBoolean piecesUpgraded = FALSE, dataUpgraded = FALSE;
  const HRESULT pieces = WithElementaryImport(import)
                             ? TrevalonElementaryImportServices::UpgradeElementaryImport(
                                   import, source, sourceCFS, targetCFS, added, removed, kept, piecesUpgraded)
                             : S_FALSE;
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  short level = -1;
  if (Failed(ZORMfAlgoConfigServices::GetConfiguration(import, configuration.Receive(), toStore)) ||
      !configuration || Failed(GetSoftVersion(import, configuration, level))) {
    return E_FAIL;
  }
  if (level < 1) return ReturnNewError(&Errors::NewError_0024_ImpossibleUpgrade, import, "softVersion < 1");

  if (Failed(UpgradeImportFRTCs(import, configuration, source, sourceCFS, added, removed))) return E_FAIL;
  const HRESULT upgradedInside =
      WithInternalCFE(import) ? TrevalonCFEServices::UpgradeInternalCFE(import, targetCFS, added, removed)
                              : S_FALSE;
  if (Failed(TrevalonImportUserDataServices::UpgradeImportData(import, configuration, source, sourceCFS,
                                                               targetCFS, TrevalonMMLServices::HasMML(import),
                                                               dataUpgraded)) ||
      Failed(UpgradeImportVersion(import, sourceCFS)) ||
      Failed(TrevalonContributionServices::ManageAllContributions(import, targetCFS, nullptr,
                                                                  ZORFmManageContribution_All)) ||
      Failed(pieces) || Failed(upgradedInside)) {
    return E_FAIL;
  }
  upgraded = (added && added->Size()) || dataUpgraded || piecesUpgraded;
  // After the upgrade, the import may be able to take more of its source, so it is to be compared with the
  // source again.
  return !TrevalonMMLServices::HasMML(import) || Succeeded(LookAtSourceAgain(import)) ? S_OK : E_FAIL;
}

// Gives the import results for the operands `added`, and removes those for `removed`. When one of the new
// results can't be made, the import keeps its former results.
HRESULT TrevalonImportServices::UpgradeImportFRTCs(ZORBaseUnknown* import,
                                                   ZORSoftwareConfiguration* configuration,
                                                   ZORBaseUnknown* source, ZORICFS* sourceCFS,
                                                   const Names* added, const Names* removed) {
  if (WithoutDirectFRTC(import)) return S_FALSE;  // its pieces have the results
  const bool grows = added && added->Size();
  if (!grows && (!removed || !removed->Size())) return S_FALSE;
  ZORMathTransformation* given = nullptr;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean isActive = TRUE;
  ZORListValZORISpecObject_var frtcs;
  Names operands;
  if (grows && Failed(ImportAttributes::GetUserTransfoForFRTCInCache(import, &given))) return E_FAIL;
  const std::unique_ptr<ZORMathTransformation> user(given);
  ZORFmIsTransformationsData transformations;
  if ((grows && Failed(FindTransformations(import, user.get(), FALSE, transformations))) ||
      Failed(GetImportType(import, type)) ||
      (type == ZORFmImportType_FunctionalSpecification &&
       Failed(ImportAttributes::GetSourceActivity(import, isActive))) ||
      Failed(ListKeptResults(import, removed, frtcs, operands))) {
    return E_FAIL;
  }

  std::list<MadeFeature> made;
  for (int i = 1; grows && i <= added->Size(); ++i) {
    const ZORUnicodeString& operand = (*added)[i];
    // `added` may be the list for all pieces of an import: a single piece may have the operand already.
    if (operands.Locate(operand)) continue;
    ZORFmIsImportData data;
    data.importType = type;
    data.withLink = TrevalonMMLServices::HasMML(import);
    data.sourceStatus.activated = isActive;
    const ZORBaseUnknown_var element = FindResultSource(import, type, source, sourceCFS, operand);
    TakenResult taken{import,  nullptr, configuration, data, PointerTo(transformations.frtcTransformation),
                      operand, 1,       element};
    if (Failed(ImportSteps::CreateImportFRTC(taken))) return E_FAIL;
    made.emplace_back(taken.frtc);
    ReportImportColor(taken.frtc, element, data);
    frtcs.Append(taken.frtc);
    operands.Append(operand);
  }
  if (Failed(TrevalonFRTCServices::RemoveFRTCs(import, removed)) ||
      Failed(InitFRTCAttributesFuncSpecImport(import, configuration, source, sourceCFS, frtcs, operands))) {
    return E_FAIL;
  }
  for (MadeFeature& each : made) each.Keep();
  return grows ? RememberTransformations(import, user.get(), transformations) : S_OK;
}

// Notes on the import which version the source's combining shape has. Does nothing when the import was made
// from a combining shape of another type.
HRESULT TrevalonImportServices::UpgradeImportVersion(ZORBaseUnknown* import, ZORICFS* sourceCFS) {
  if (!import || !sourceCFS) return ArgumentError();
  const ZORIFmVersionMngt_var own(import);
  ZORUnicodeString type, sourceType;
  int version = -1;
  if (own && Succeeded(TrevalonCFSServices::GetCFSType(sourceCFS, sourceType)) &&
      Succeeded(TrevalonSynchronizableAttributesServices::GetCFSType(import, type)) && type == sourceType &&
      Succeeded(TrevalonCFSServices::GetVersion(sourceCFS, version))) {
    own->SetVersion(version);
  }
  return S_OK;
}

// ---- While an import follows its source

HRESULT ImportSteps::UpgradeBeforeSynchro(const ImportEnds& ends, unsigned int& infos, ZORError*& refusal) {
  ZORBoolean isUpgradable = FALSE, isAllowed = FALSE;
  if (Failed(IsInternalResultUpgradable(ends.import, ends.upgrade, isUpgradable))) return E_FAIL;
  if (!isUpgradable) return S_OK;
  const HRESULT asked = IsUpgradableMasterImport(ends, isAllowed);
  if (Succeeded(asked) && !isAllowed) {
    refusal = Errors::NewError_0053_ImpossibleToUpgradeMaster(__FILE__, __LINE__, ends.import, "");
    return S_OK;
  }
  if (Succeeded(asked)) {
    infos |= ZORFmSynchroImportInfos_Upgraded;
    if (Failed(UpgradeInternalResult(ends.import, ends.upgrade))) return E_FAIL;
    if (Succeeded(UpgradeMasterImport(ends))) return S_OK;
  }
  refusal = Errors::NewError_0057_ImportUpgradeMasterError(__FILE__, __LINE__, ends.import, "");
  return S_OK;
}

// Whether the import, or the combining shape around it, needs the upgrade. Fails when the upgrade is
// impossible.
HRESULT TrevalonImportServices::IsInternalResultUpgradable(ZORBaseUnknown* import, ZORFmImportUpgrade upgrade,
                                                           ZORBoolean& upgradable) {
  upgradable = FALSE;
  if (!import) return ArgumentError();
  const ZORIFmUpgradeMngt_var management = FindUpgradeManagement(import, upgrade);
  ZORBoolean canFollow = FALSE;
  if (!management) return E_FAIL;
  if (upgrade == ZORFmImportUpgrade_Import) {
    if (Failed(management->IsUpgradable(canFollow, upgradable))) return E_FAIL;
    if (canFollow) return S_OK;
    return ReturnNewError(&Errors::NewError_0026_ImpossibleImportUpgradeOnSynchro, import,
                          "Import not upgradable in Synchro Step");
  }
  ZORListValZORISpecObject_var refusing;
  const auto agrees = [&] {
    refusing.RemoveAll();
    return Succeeded(management->IsUpgradable(canFollow, upgradable, TRUE, nullptr, &refusing)) && canFollow;
  };
  if (agrees()) return S_OK;
  // Other imports in the body may refuse only because their sources are still to be upgraded.
  UpdateSources(import, refusing);
  if (agrees()) return S_OK;
  return ReturnNewError(&Errors::NewError_0025_ImpossibleCFSUpgradeOnSynchro, management, refusing,
                        "CFS not upgradable  in Synchro Step");
}

HRESULT TrevalonImportServices::UpgradeInternalResult(ZORBaseUnknown* import, ZORFmImportUpgrade upgrade) {
  const ZORIFmUpgradeMngt_var management = import ? FindUpgradeManagement(import, upgrade) : nullptr;
  ZORBoolean upgraded = FALSE;
  return management ? management->Upgrade(upgraded) : E_FAIL;
}

HRESULT ImportSteps::IsUpgradableMasterImport(const ImportEnds& ends, ZORBoolean& upgradable) {
  return AskMaster(ends.import, upgradable, [&](ZORIFmSlaveImportMngt& master) {
    return master.IsUpgradableMasterImport(ZORISpecObject_var(ends.import), ends.source, ends.sourceCFS,
                                           ends.targetCFS, upgradable);
  });
}

HRESULT ImportSteps::UpgradeMasterImport(const ImportEnds& ends) {
  return AskMaster(ends.import, [&](ZORIFmSlaveImportMngt& master) {
    return master.UpgradeMasterImport(ZORISpecObject_var(ends.import), ends.source, ends.sourceCFS,
                                      ends.targetCFS);
  });
}

HRESULT ImportSteps::TakeNewElements(const ImportEnds& ends, unsigned int& infos) {
  Names offered, own, added;
  if (Failed(TrevalonCFSServices::ListOperandsOfNewerElements(
          ends.sourceCFS, ZORICFSInfos::FM_CFSOperandsContext_ImportSource, offered))) {
    return E_FAIL;
  }
  // A source that is an import itself may have got operands from its own source.
  if (ZORIFmImportMngt_var(ends.source)) ListShapeOperands(ends.source, offered);
  if (offered.Size()) ListShapeOperands(ends.import, own);
  for (const ZORUnicodeString& operand : offered) {
    if (!own.Locate(operand) && IsChosen(ends.import, operand)) added.Append(operand);
  }
  if (!added.Size()) return S_OK;
  infos |= ZORFmSynchroImportInfos_Upgraded;
  ZORBoolean upgraded = FALSE;
  return UpgradeImport(ends.import, ends.source, ends.sourceCFS, ends.targetCFS, &added, nullptr, nullptr,
                       upgraded);
}
