// An import keeps the level that it was made with: its generation. This file reads and writes levels, and
// checks whether the versions of the combining shapes at both ends of an import fit together.
//
// Level 0: features inside the import have the links and the results. 1 and 2: the import has a link of its
// own, and takes elements of a combining shape. 3: it also takes single specifications and sets, and can be
// made of pieces. 4: an import of a body can also have results for operands whose geometry it doesn't take.
#include "Ancestors.h"
#include "ArgumentError.h"
#include "ImportSteps.h"
#include "RequiredCFS.h"
#include "ReturnNewError.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfAlgoConfigStatus.h"
#include "ZORSoftwareConfiguration.h"
#include "ZORSoftwareModification.h"
#include "ZORTrace.h"

namespace {

using ImportAttributes = TrevalonImportAttributesServices;

constexpr short OldImport = 0;

// The modification under which a configuration records the level of its import. New imports get its current
// level: 0 when the old generation of imports was asked for as the library was loaded.
ZORSoftwareModification g_importModification(IID::Parse("{C7A500EB-161C-4EFE-8C5C-5F01BA5A73FE}"),
                                             TrevalonFlags::FM_NEW_IMPORT() ? 4 : OldImport);

// Sets another current level as long as the object lives. The level holds for the whole process: imports that
// are made meanwhile would get it, too.
class BorrowedImportLevel {
 public:
  explicit BorrowedImportLevel(short level) : m_former(g_importModification.GetCurrentLevel()) {
    g_importModification.SetCurrentLevel(level);
  }
  ~BorrowedImportLevel() { g_importModification.SetCurrentLevel(m_former); }
  BorrowedImportLevel(const BorrowedImportLevel&) = delete;
  BorrowedImportLevel& operator=(const BorrowedImportLevel&) = delete;

 private:
  short m_former;
};

// Levels that imports may have although the current one is lower.
bool CanBeForced(short level) { return level == 3 || level == 4; }

// Reads the level of an import from its configuration. If none was recorded there, the level of the import's
// creation counts.
HRESULT ReadLevelFrom(ZORSoftwareConfiguration& configuration, ZORBaseUnknown* import, short& level) {
  level = configuration.GetModificationLevel(g_importModification);
  short levelAtCreation = 0;
  const bool isKnown = Succeeded(ImportAttributes::GetCreationImportModifLevel(import, levelAtCreation)) &&
                       levelAtCreation >= 0;
  if (isKnown && levelAtCreation > 0 && levelAtCreation != level) {
    // Fails when both levels were recorded, as they contradict each other.
    if (level) return E_FAIL;
    level = levelAtCreation;
  }
  if (level < 0) return E_FAIL;
  return level <= g_importModification.GetCurrentLevel() || CanBeForced(level) ? S_OK : E_FAIL;
}

// Reads the level at which the import was made. If none is stored, the current level counts.
HRESULT ReadLevelAtCreation(ZORBaseUnknown* import, short& level) {
  short levelAtCreation = g_importModification.GetCurrentLevel();
  if (Failed(ImportAttributes::GetCreationImportModifLevel(import, levelAtCreation))) return E_FAIL;
  level = levelAtCreation;
  return S_OK;
}

// Reads the level of an import from its own configuration. When this configuration isn't stored yet, or is an
// old one, the level of the import's creation counts.
HRESULT ReadStoredLevel(ZORBaseUnknown* import, short& level) {
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  int status = 0;
  if (Failed(ZORMfAlgoConfigServices::ReadConfigurationInfos(import, configuration.Receive(), toStore,
                                                             status))) {
    return E_FAIL;
  }
  switch (status) {
    case ZORMfAlgoConfigStatus_NotWanted:
      // Only imports of the oldest generation do without a configuration. They have no link of their own.
      if (TrevalonMMLServices::HasMML(import)) return E_FAIL;
      level = OldImport;
      return S_OK;
    case ZORMfAlgoConfigStatus_Unset:
    case ZORMfAlgoConfigStatus_Old:
      return ReadLevelAtCreation(import, level);
    case ZORMfAlgoConfigStatus_Stored:
      return configuration ? ReadLevelFrom(*configuration, import, level) : E_FAIL;
    default:
      return E_FAIL;
  }
}

HRESULT AcceptsVersion(ZORBaseUnknown* import, int version, ZORBoolean& accepts) {
  accepts = FALSE;
  const ZORIFunctionalSpecificationDescription_var description(import);
  RequiredCFS required;
  if (!description || Failed(description->GetDefaultCFSInfos(required.catalog, required.type,
                                                             required.minVersion, required.maxVersion))) {
    return E_FAIL;
  }
  accepts = required.Accepts(version);
  return S_OK;
}

// Decides what must be upgraded when the source's combining shape is newer than the import: the import alone,
// or all of the combining shape around it. Nothing is upgraded when the shape around the import is newer than
// the source's.
HRESULT DecideUpgrade(ZORBaseUnknown* import, int sourceVersion, int targetVersion,
                      ZORFmImportUpgrade& upgrade) {
  if (sourceVersion < targetVersion) return S_OK;
  if (sourceVersion == targetVersion) {
    upgrade = ZORFmImportUpgrade_Import;
    return S_OK;
  }
  upgrade = ZORFmImportUpgrade_TargetCFS;
  const ZORIFmImportMngt_var management(import);
  if (!management) return S_OK;
  ZORBoolean force = TRUE;
  const HRESULT code = management->ForceCFSTargetUpgrade(sourceVersion, targetVersion, force);
  if (code == E_NOTIMPL) return S_OK;
  if (Failed(code)) return E_FAIL;
  if (!force) upgrade = ZORFmImportUpgrade_Import;
  return S_OK;
}

// What RattrapImportModifLevel is told about the upgrade of an import's algorithms.
constexpr int Unknown = 0, Upgrading = 1, NotUpgrading = 2;

}  // namespace

GUID TrevalonImportServices::GetImportModifIID() { return g_importModification.GetIdentifier(); }
int TrevalonImportServices::GetMinimumImportModifNumber() { return 4; }
short TrevalonImportServices::GetCurrentImportModifLevel() { return g_importModification.GetCurrentLevel(); }

HRESULT TrevalonImportServices::GetSoftVersion(ZORBaseUnknown* import, short& level) {
  return GetSoftVersion(import, nullptr, level);
}

HRESULT TrevalonImportServices::GetSoftVersion(ZORBaseUnknown* import,
                                               ZORSoftwareConfiguration* configuration, short& level) {
  level = -1;
  if (!import) return ArgumentError();
  ZORBoolean isImport = FALSE;
  if (Failed(TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(
          import, isImport, ZORFmResultType_Import))) {
    return E_FAIL;
  }
  if (isImport)
    return configuration ? ReadLevelFrom(*configuration, import, level) : ReadStoredLevel(import, level);
  // A piece has the level of its import.
  if (!ZORIElementaryFunctionalSpecification_var(import)) return E_FAIL;
  const ZORISpecObject_var owner = FatherOf(import);
  return owner ? GetSoftVersion(owner, configuration, level) : E_FAIL;
}

// Records on a new import the level that it is made with: `level` or, when that is null or -1, the current
// one. The configuration gets the current level, unless it has one already. `fromCreation` is for an import
// whose algorithms are upgraded. Then nothing is written on the import, and a configuration without level
// gets the one that the import was made with.
HRESULT TrevalonImportServices::SetImportModifLevel(ZORBaseUnknown* import,
                                                    ZORSoftwareConfiguration* configuration,
                                                    ZORBoolean fromCreation, const short* level) {
  if (!import) return ArgumentError();
  if (fromCreation) {
    short levelAtCreation =
        configuration ? configuration->GetModificationLevel(g_importModification) : short{0};
    if (Failed(ImportAttributes::GetCreationImportModifLevel(import, levelAtCreation))) return E_FAIL;
    ZORTrace(ZORTraceKind::Warning, " Forced SoftwareModification for Upgrade => forced level " +
                                        std::to_string(levelAtCreation) + " for Import (Value of creation) ");
    const BorrowedImportLevel borrowed(levelAtCreation);
    if (configuration) configuration->AddModification(g_importModification);
    return S_OK;
  }

  const short current = g_importModification.GetCurrentLevel();
  const short wanted = level && *level != -1 ? *level : current;
  if (level && *level == -1 && current > -1) {
    ZORTrace(ZORTraceKind::Warning, " Forced SoftwareModification (current level -1 => forced level " +
                                        std::to_string(wanted) + ") for Import ");
  }
  const HRESULT written = ImportAttributes::SetCreationImportModifLevel(import, wanted);
  if (configuration) configuration->AddModification(g_importModification);
  return written;
}

// Records another level in the configuration. E_FAIL when the configuration has this level already. A level
// above the current one changes nothing.
HRESULT TrevalonImportServices::ForceImportModifLevel(ZORSoftwareConfiguration* configuration, short level) {
  if (!configuration) return ArgumentError();
  if (configuration->GetModificationLevel(g_importModification) == level) return E_FAIL;
  if (level > g_importModification.GetCurrentLevel()) return S_OK;
  const BorrowedImportLevel borrowed(level);
  configuration->ForceModification(g_importModification);
  return S_OK;
}

HRESULT TrevalonImportServices::RattrapImportModifLevel(ZORBaseUnknown* import,
                                                        ZORSoftwareConfiguration* configuration, int mode) {
  if (!import) return ArgumentError();
  if (mode != Upgrading && mode != NotUpgrading) {
    ZORBoolean started = FALSE;
    if (Failed(TrevalonAlgoConfigInternalServices::IsStartedUpgradeAlgorithmConfiguration(import, started,
                                                                                          nullptr))) {
      return E_FAIL;
    }
    mode = started ? Upgrading : NotUpgrading;
  }
  if (mode == NotUpgrading) {
    return ImportAttributes::RattrapCreationImportModifLevelAttribute(import, configuration);
  }
  return configuration ? SetImportModifLevel(import, configuration, TRUE, nullptr) : S_FALSE;
}

HRESULT TrevalonImportServices::ManageAlgorithmConfigurationIfNecessary(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration) {
  if (!import || !configuration) return ArgumentError();
  ZORBoolean isUpgrading = FALSE;
  const HRESULT asked = TrevalonAlgoConfigInternalServices::IsStartedUpgradeAlgorithmConfiguration(
      import, isUpgrading, nullptr);
  const HRESULT managed =
      Succeeded(asked) && isUpgrading
          ? TrevalonImportUserDataServices::ManageUserAlgorithmModificationInBuild(import, configuration)
          : asked;
  const int mode = Failed(asked) ? Unknown : isUpgrading ? Upgrading : NotUpgrading;
  // Records the level of the import where it is missing, also when the application has failed above.
  return Failed(RattrapImportModifLevel(import, configuration, mode)) || Failed(managed) ? E_FAIL : S_OK;
}

// Whether the import can work with the version of the combining shape that it lies in.
HRESULT TrevalonImportServices::IsCompatibleCFSVersion(ZORBaseUnknown* import, ZORBoolean& compatible) {
  compatible = FALSE;
  if (!import) return ArgumentError();
  ZORIFunctionalSpecification_var specification(import);
  if (!specification) {
    const ZORIElementaryFunctionalSpecification_var elementary(import);
    if (elementary) elementary->GetFunctionalSpecification(&specification.Receive());
  }
  int version = -1;
  if (!specification || Failed(TrevalonCFSServices::GetCFSVersion(specification, version, nullptr, ""))) {
    return E_FAIL;
  }
  return AcceptsVersion(specification, version, compatible);
}

// Whether the import can work with the versions of both combining shapes, and what must be upgraded before it
// follows its source.
HRESULT TrevalonImportServices::IsValidCFSVersion(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                  ZORICFS* sourceCFS, ZORICFS* targetCFS,
                                                  ZORBoolean& sourceFits, ZORBoolean& targetFits,
                                                  ZORFmImportUpgrade& upgrade) {
  upgrade = ZORFmImportUpgrade_None;
  sourceFits = targetFits = FALSE;
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();

  int version = -1;
  int sourceVersion = -1;
  int targetVersion = -1;
  if (Failed(TrevalonCFSServices::GetVersion(import, version)) ||
      Failed(TrevalonCFSServices::GetVersion(sourceCFS, sourceVersion)) ||
      Failed(TrevalonCFSServices::GetVersion(targetCFS, targetVersion)) ||
      Failed(AcceptsVersion(import, sourceVersion, sourceFits)) ||
      Failed(AcceptsVersion(import, targetVersion, targetFits))) {
    return E_FAIL;
  }
  if (!sourceFits || !targetFits) return S_OK;
  if (version > sourceVersion) {  // the source may have been upgraded, but closed without being saved
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0008_IncompatibleCFSWithImport, import, source,
                          "");
  }
  if (version == sourceVersion) {
    upgrade = ZORFmImportUpgrade_UpToDate;
    return S_OK;
  }

  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  int status = 0;
  short level = -1;
  if (Failed(ZORMfAlgoConfigServices::ReadConfigurationInfos(import, configuration.Receive(), toStore,
                                                             status)) ||
      Failed(GetSoftVersion(import, configuration, level))) {
    return E_FAIL;
  }
  // Imports of the oldest generation can't be upgraded.
  if (level <= OldImport) return S_OK;
  ZORBoolean upgradable = FALSE;
  if (Failed(TrevalonImportUserDataServices::IsImportDataUpgradable(import, configuration, source, sourceCFS,
                                                                    targetCFS, upgradable))) {
    return E_FAIL;
  }
  return upgradable ? DecideUpgrade(import, sourceVersion, targetVersion, upgrade) : S_OK;
}

HRESULT ImportSteps::ReadEnds(ZORBaseUnknown* import, ImportEnds& ends, unsigned char mode) {
  ends = {.import = import};
  int toStore = 0, status = 0;
  const HRESULT found = GetSourceAndTargetCFS(import, nullptr, mode, &ends.source.Receive(),
                                              &ends.sourceCFS.Receive(), &ends.targetCFS.Receive());
  if (Failed(found)) return E_FAIL;
  // A source that can't be reached is no failure: the caller sees that `ends` has none.
  if (!ends.AreThere()) return found == S_FALSE ? S_OK : E_FAIL;
  if (Failed(GetSoftVersion(import, ends.level)) ||
      Failed(ZORMfAlgoConfigServices::ReadConfigurationInfos(import, ends.configuration.Receive(), toStore,
                                                             status))) {
    return E_FAIL;
  }
  return IsValidCFSVersion(import, ends.source, ends.sourceCFS, ends.targetCFS, ends.sourceFits,
                           ends.targetFits, ends.upgrade);
}
