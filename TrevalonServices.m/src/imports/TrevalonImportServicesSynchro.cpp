// How an import is brought in line with its source. First it is found out whether both combining shapes still
// fit, and whether there is anything to do; then results, application data and what else came along follow,
// one after the other. The import takes the stamp of its source only when all these steps have succeeded.
#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportSteps.h"
#include "LinkTrace.h"
#include "MasterImport.h"
#include "OwnedList.h"
#include "PendingWarning.h"
#include "ReturnNewError.h"
#include "SourceState.h"
#include "TopicTrace.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportFuncSubResultServices.h"
#include "TrevalonImportMoveServices.h"
#include "TrevalonImportOldServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonImportTRServices.h"
#include "TrevalonImportUpdateServices.h"
#include "TrevalonImportUserDataServices.h"
#include "TrevalonMMLServices.h"
#include "TrevalonServices.h"
#include "ZORAllShown.h"
#include "ZORFmFuncElemType.h"
#include "ZORFmImportUpgrade.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmSearch.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORICFS.h"
#include "ZORIFmGlobalFuncSpec.h"
#include "ZORIFmInternalImportFuncFtr.h"
#include "ZORIFmSlaveImportMngt.h"
#include "ZORISpecObject.h"
#include "ZORLastError.h"
#include "ZORMfAlgoConfigServices.h"
#include "ZORMfErrUpdate.h"
#include "ZORReportNoBridgeError.h"
#include "ZORSoftwareConfiguration.h"

namespace {

bool IsForced(unsigned int infos) { return HasFlags(infos, ZORFmSynchroImportInfos_Force); }

// ---- Features inside the import. Each follows the global specification of the source with the same name

ZORISpecObject_var SpecificationNamed(const Features& specifications, const ZORUnicodeString& wanted) {
  for (const ZORIFmGlobalFuncSpec_var global : specifications) {
    ZORUnicodeString name;
    if (global && Succeeded(global->GetIdentifyName(name)) && name == wanted)
      return ZORISpecObject_var(global);
  }
  return nullptr;
}

HRESULT SynchronizeInternalFeatures(ZORBaseUnknown* import, ZORBaseUnknown* source, unsigned int infos) {
  OwnedList<Features> inside, specifications;
  // Most imports have no such features.
  if (Failed(TrevalonServices::GetAllInternalFeatures(import, &inside.Receive())) || !inside.Get())
    return S_OK;
  if (!inside.Size() ||
      Failed(TrevalonFunctionalSpecificationServices::GetAllFunctionalSpecifications(
          source, ZORFmFuncElemType_GlobalSpec, specifications.Receive(), ZORFmSearch_Std)) ||
      !specifications.Size()) {
    return E_FAIL;
  }
  bool all = true;
  for (const ZORIFmInternalImportFuncFtr_var feature : *inside) {
    ZORUnicodeString name;
    const ZORISpecObject_var counterpart = feature && Succeeded(feature->GetIdentifyName(name))
                                               ? SpecificationNamed(*specifications, name)
                                               : nullptr;
    if (!counterpart || Failed(feature->SynchronizeData(counterpart, IsForced(infos)))) all = false;
  }
  return all ? S_OK : E_FAIL;
}

// Whether the import may hold changes that the designer of the source has given up since. If he was still at
// work on the source when the import took it over, the import has no stamp of it.
bool MayHoldUnsavedWork(const ImportEnds& ends) {
  ZORBoolean isInStep = FALSE;
  return !IsStillChanging(ends.source) &&
         TrevalonMMLServices::IsSynchronizedImportUpdateStamp(ends.import, ends.source, isInStep) == S_FALSE;
}

// ---- What a failure says

// Returns the host's last error for this code; the caller owns it.
ZORError* TakeLastError(HRESULT code) {
  ZORLastError error = ZORLastError::Of(code);
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return error.Detach();
}

ZORError* ErrorWithoutCause(ZORBaseUnknown* import) {
  if (ZORError* const error = TrevalonErrorServices::CreateErrSynchroInconsistent(import)) return error;
  return TrevalonErrorObjServices::NewError_Internal(__FILE__, __LINE__, "Synchro KO");
}

// Throws an update error as it is. Any other error is thrown as an update error of the import.
[[noreturn]] void RaiseOn(ZORBaseUnknown* import, ZORError* error) {
  if (ZORMbiErrorServices::CastToZORMfErrUpdate(error)) throw error;
  ZORError* const raised = ZORMbiErrorServices::CreateUpdateError(import, error, ZORMbiErrorMngtType_New);
  error->Flush();
  throw raised;
}

}  // namespace

// ---- Functions by which callers bring an import in line

HRESULT TrevalonImportServices::SynchronizeResult(ZORBaseUnknown* import, ZORBoolean force,
                                                  ZORError*& error) {
  error = nullptr;
  if (!import) return ArgumentError();
  Trace("Import", [&] { return ">>> Start Synchronize Functional Import " + Dump(import); });
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  const HRESULT code = FollowSource(import, force, error);
  // After S_FALSE, the last error is a warning.
  if (code != S_OK && !error) error = TakeLastError(code);
  if (Failed(code) && !error) error = ErrorWithoutCause(import);
  // Takes over the name under which another part publishes the source.
  TrevalonMMLServices::SetImportNameWithPublicationNameMMLIfNecessary(import, TRUE);
  Trace("Import", [&] {
    return "<<< End Synchronize Functional Import " + ZORUnicodeString(Failed(code) ? "With Error " : "") +
           Dump(import) + (error ? " Error " + error->GetNLSMessage() : ZORUnicodeString());
  });
  return code;
}

// Brings the import in line with its source. An error isn't handed out, but noted in the part or the import.
HRESULT TrevalonImportServices::Synchronize(ZORBaseUnknown* import, ZORBoolean force) {
  if (!import) return E_FAIL;
  ZORError* raised = nullptr;
  const HRESULT code = InHostFrame(raised, [&] {
    ZORError* error = nullptr;
    const HRESULT result = SynchronizeResult(import, force || TrevalonFlags::MM_SYNCHRO_FORCE(), error);
    if (error) {
      TrevalonErrorServices::SetSynchroFailureReport(import, error);
      error->Flush();
    }
    return result;
  });
  if (!raised) return code;
  // When the new result can't be traced back to the old one, the import gets an update error.
  if (raised->IsAKindOf(ZORReportNoBridgeError::ClassName())) {
    if (ZORError* const update =
            ZORMbiErrorServices::CreateUpdateError(import, raised, ZORMbiErrorMngtType_New)) {
      update->Flush();
    }
  } else {
    TrevalonErrorServices::SetSynchroFailureReport(import, raised);
  }
  raised->Flush();
  return E_FAIL;
}

HRESULT TrevalonImportServices::SynchronizeMonoPartImport(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  ZORError* raised = nullptr;
  ZORError* error = nullptr;
  const HRESULT code = InHostFrame(raised, [&] { return SynchronizeResult(import, FALSE, error); });
  if (raised) RaiseOn(import, raised);
  if (!error) return code;
  if (Failed(code)) RaiseOn(import, error);
  // A warning is only shown to the designer.
  TrevalonErrorServices::ManageErrorPanel(__FILE__, __LINE__, error);
  error->Flush();
  return code;
}

HRESULT TrevalonImportServices::SynchronizeStatus(ZORBaseUnknown* import, int& status) {
  constexpr int NotInStep = 0, InStep = 1, Unknown = 2;
  status = Unknown;
  ZORBoolean inStep = FALSE, second = FALSE;
  if (!import || Failed(IsResultSynchronized(import, inStep, second))) return E_FAIL;
  status = inStep ? InStep : NotInStep;
  return S_OK;
}

// ---- Whether there is anything to do

// Finds out whether the import has to take over anything from its source, and why.
HRESULT ImportSteps::MustFollow(const ImportEnds& ends, ZORBoolean force, bool& must, unsigned int& infos) {
  must = false;
  infos = ZORFmSynchroImportInfos_Unknown;
  if (force) infos |= ZORFmSynchroImportInfos_Force;
  ZORBoolean resultInStep = FALSE, isMoved = FALSE, statusInStep = TRUE, forcePart = FALSE;
  if (Failed(IsResultSynchronized(ends, resultInStep))) return E_FAIL;
  if (ends.level >= 1 &&
      (Failed(TrevalonImportMoveServices::IsMoved(ends.import, isMoved)) ||
       Failed(IsSynchronizedSourceStatus(ends.import, ends.configuration, ends.source, statusInStep)))) {
    return E_FAIL;
  }
  must = !resultInStep || isMoved || !statusInStep || force;
  if (!must) return S_OK;
  if (!statusInStep) infos |= ZORFmSynchroImportInfos_ActivityChange;
  // A moved import is copied anew in any case, so no further reason is looked for.
  if (isMoved) {
    infos |= ZORFmSynchroImportInfos_Moved;
  } else if (Succeeded(TrevalonImportUpdateServices::GetImportForcePartToNotUpToDateStatus(
                 ends.import, ends.source, forcePart)) &&
             forcePart) {
    infos |= ZORFmSynchroImportInfos_ForcePartToNotUpToDateStatus;
  }
  return S_OK;
}

HRESULT TrevalonImportServices::FollowSource(ZORBaseUnknown* import, ZORBoolean force, ZORError*& error) {
  if (!FollowsItsSource(import)) return S_OK;
  ImportEnds ends;
  if (Failed(ImportSteps::ReadEnds(import, ends))) return E_FAIL;
  if (!ends.source) error = TrevalonErrorServices::CreateErrSynchroMissingReference(import);
  if (!ends.AreThere()) return E_FAIL;
  if (!ends.Fit()) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0008_IncompatibleCFSWithImport, import,
                          ends.sourceFits ? ends.sourceCFS : ends.targetCFS, "");
  }
  // The import also takes what is hidden in the source for local work.
  const ZORAllShown shown(ends.source);
  bool must = false;
  unsigned int infos = 0;
  if (Failed(ImportSteps::MustFollow(ends, force, must, infos))) return E_FAIL;
  if (!must) return S_OK;
  if (ends.level < 1) return ImportSteps::FollowAsOldImport(ends, infos);
  // Stamps don't tell how the source looks for others while some of its elements are hidden. Nor do they tell
  // that its designer has dropped changes which the import had already taken over. In both cases the import
  // copies its results anew.
  if (shown.IsNeeded() || MayHoldUnsavedWork(ends)) infos |= ZORFmSynchroImportInfos_ActivityChange;
  if (IsInError(ends.source)) {
    ZORBaseUnknown* const failedFeature = ZORAllShown::GetFailed();
    error = TrevalonErrorServices::CreateErrSynchroNonUpdatableReference(
        import, failedFeature ? failedFeature : ends.source.Get());
    return E_FAIL;
  }
  ZORBoolean isAllowed = FALSE;
  if (Failed(AskMaster(import, isAllowed, [&](ZORIFmSlaveImportMngt& master) {
        return master.IsSynchronizableMasterImport(ZORISpecObject_var(import), ends.source, ends.sourceCFS,
                                                   ends.targetCFS, isAllowed);
      }))) {
    return E_FAIL;
  }
  if (!isAllowed) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0051_ImpossibleToSynchronizeMaster, import, "");
  }
  if (ends.upgrade == ZORFmImportUpgrade_UpToDate && Failed(ImportSteps::TakeNewElements(ends, infos)))
    return E_FAIL;
  const bool isToUpgrade =
      ends.upgrade == ZORFmImportUpgrade_Import || ends.upgrade == ZORFmImportUpgrade_TargetCFS;
  ZORError* refusal = nullptr;
  if (isToUpgrade && Failed(ImportSteps::UpgradeBeforeSynchro(ends, infos, refusal))) return E_FAIL;
  // Lets the host forget what it has cached for selections in both parts, as that belongs to the old results.
  TrevalonGNServices::UnsetAllBRepAccess(import, nullptr, TRUE);
  TrevalonGNServices::UnsetAllBRepAccess(ends.source, nullptr, TRUE);
  const HRESULT code = ImportSteps::SynchronizeFunctionalImport(ends, infos);
  if (!refusal) return code;
  // `refusal` tells that the master import wasn't upgraded. It is reported in place of errors that follow
  // from it.
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  error = refusal;
  return Failed(code) ? code : S_FALSE;
}

HRESULT ImportSteps::FollowAsOldImport(const ImportEnds& ends, unsigned int infos) {
  ZORListValZORBaseUnknown_var inside;
  if (Failed(GetAllInternalImportFeatures(ends.import, inside))) return E_FAIL;
  bool all = true;
  for (const ZORBaseUnknown_var& feature : inside) {
    if (feature && Failed(TrevalonImportOldServices::SynchronizeInternalResult0(feature, infos))) all = false;
  }
  return all ? TrevalonImportUserDataServices::SynchronizeImportUserData(
                   ends.import, ends.configuration, ends.source, ends.sourceCFS, ends.targetCFS, infos)
             : E_FAIL;
}

// ---- One step after the other

// Runs the steps in their order. After a failure, the other steps are left out.
HRESULT ImportSteps::SynchronizeFunctionalImport(const ImportEnds& ends, unsigned int infos) {
  ZORBaseUnknown* const import = ends.import;
  const ZORISpecObject_var& source = ends.source;
  const ZORICFS_var &sourceCFS = ends.sourceCFS, &targetCFS = ends.targetCFS;
  OwnedList<ZORListValZORUnicodeString> operands;
  ZORSoftwareConfiguration_var configuration;
  int toStore = 0;
  if (Failed(TrevalonImportAttributesServices::GetFRTCBucketNamesToImport(import, operands.Receive())) ||
      Failed(ZORMfAlgoConfigServices::GetConfiguration(import, configuration.Receive(), toStore)) ||
      !configuration) {
    return E_FAIL;
  }
  ZORFmIsTransformationsData transformations;
  ZORFmIsImportData data;
  data.sourceElement = source;
  data.sourceCFS = sourceCFS;
  data.targetCFS = targetCFS;
  if (operands.Get()) data.partialImportOperands = *operands;
  HRESULT code = SynchronizeSourceStatus(import, configuration, source, data.sourceStatus);

  PendingWarning warning;
  const auto then = [&](auto&& step) {
    if (Succeeded(code)) code = step();
  };
  const auto thenWithWarning = [&](auto&& step) {
    if (Succeeded(code)) code = warning.After(step);
  };
  then([&] { return SynchronizeAndManageImportFRTC(import, configuration, data, transformations, infos); });
  then([&] { return SynchronizeInternalFeatures(import, source, infos); });
  thenWithWarning([&] {
    return TrevalonImportUserDataServices::SynchronizeImportUserData(import, configuration, data, infos,
                                                                     ZORFmImportUserDataMngt_All);
  });
  ZORBoolean withDressup = FALSE;
  then([&] {
    return TrevalonImportDressupServices::PrepareBeforeDressupImportSynchro(
        import, configuration, source, sourceCFS, targetCFS, infos, operands.Get(), withDressup);
  });
  then([&] { return PrepareFunctionalBody(import, data, TRUE); });
  // The contributions of an import with dress-ups needn't be touched: PrepareBeforeDressupImportSynchro has
  // brought them in line.
  if (withDressup) {
    thenWithWarning([&] {
      return TrevalonImportDressupServices::SynchronizeFunctionalDressupImport(import, configuration, data,
                                                                               infos);
    });
  } else if (TrevalonFlags::FM_NO_TOUCH_ALL_CONTRIBUTIONS_AT_SYNCHRO()) {
    ZORTrace(ZORTraceKind::Information,
             "*** runtime variable FM_NO_TOUCH_ALL_CONTRIBUTIONS_AT_SYNCHRO=1 *** TouchAllContribution Not "
             "Callled in "
             "Synchronize For Import FuncBody Without InternalCFE and Without Dressup management.");
  } else {
    then([&] { return TrevalonImportUpdateServices::TouchAllContributions(import); });
  }
  then([&] {
    const HRESULT told = AskMaster(import, [&](ZORIFmSlaveImportMngt& master) {
      return master.SynchronizeMasterImport(ZORISpecObject_var(import), source, sourceCFS, targetCFS,
                                            IsForced(infos));
    });
    if (Succeeded(told)) return told;
    return HRESULT(
        ReturnNewError(&TrevalonErrorObjServices::NewError_0055_ImportSynchronizeMasterError, import, ""));
  });
  thenWithWarning([&] {
    FMIS_FSRInfos subResults;
    return TrevalonImportFuncSubResultServices::SynchronizeAllImportFunctionalSubResult(
        import, source, sourceCFS, targetCFS, transformations, static_cast<unsigned char>(infos),
        data.sourceStatus, operands.Get(), subResults);
  });
  if (toStore) then([&] { return ZORMfAlgoConfigServices::StoreConfiguration(import, configuration); });
  thenWithWarning([&] {
    return TrevalonImportTRServices::SynchronizeImportTR(import, source, sourceCFS, targetCFS,
                                                         transformations, static_cast<unsigned char>(infos),
                                                         data.sourceStatus);
  });
  // These steps come last, as they tell the next update that nothing is left to do.
  then([&] { return TrevalonMMLServices::SetImportUpdateStamp(import, source); });
  then([&] {
    return TraceLink(import, "SynchronizeMML", [&] { return TrevalonMMLServices::SynchronizeMML(import); });
  });
  if (Failed(code)) return code;
  TrevalonImportMoveServices::HasArrived(import);
  TrevalonBaseUIServices::SendModifyLinkNotification(import);
  return warning.PassUp();
}
