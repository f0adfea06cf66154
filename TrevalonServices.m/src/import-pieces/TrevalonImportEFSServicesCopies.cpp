// Makes the copies of elementary specifications in an import, and brings them in line with their sources.
#include "ArgumentError.h"
#include "CopyElementary.h"
#include "Features.h"
#include "FindCopyOf.h"
#include "Flags.h"
#include "ForEach.h"
#include "OwnedList.h"
#include "PairedCopies.h"
#include "Says.h"
#include "SourceState.h"
#include "TopicTrace.h"
#include "TrevalonActivityServices.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZORAllShown.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmIsEFSInfos.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORFmSearch.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiActivity.h"

namespace {

using EFS = ZORIElementaryFunctionalSpecification_var;
using Elementary = TrevalonEFSInternalServices;
using Self = TrevalonImportEFSServices;

// Decides anew whether a change of the copy's result rebuilds the copy's contribution.
HRESULT SynchronizeContributionLink(ZORBaseUnknown* import, const EFS& copy, ZORBaseUnknown* targetCFS) {
  ZORIContribution_var contribution;
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  // A copy without a contribution has no link to decide on. S_FALSE passes as success in
  // SynchronizeCopy, so such a copy doesn't stop the import.
  if (Failed(copy->GetContribution(&contribution.Receive())) || !contribution) return S_FALSE;
  if (Failed(
          TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE))) {
    return E_FAIL;
  }
  return TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
      import, status, targetCFS, contribution, frtc, nullptr, ZORFmOptimizeLinkContributionToFRTCMode_Synchro,
      nullptr);
}

// Brings a copy in line with its source, unless the copy is inactive.
HRESULT SynchronizeCopy(ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* copy,
                        ZORBaseUnknown* targetCFS, bool force, ZORFmIsEFSInfos& infos) {
  ZORBoolean isActive = FALSE, sameActivity = FALSE, sameModified = FALSE, sameStamp = FALSE, unread = FALSE;
  if (Failed(TrevalonActivityServices::IsActive(copy, isActive, ZORMbiActivity_Default))) return E_FAIL;
  // An inactive copy is left before anything is compared or linked. It enters none of the lists in
  // `infos`, so InitAllEFSFunctionalFatherContext doesn't reach it through them either.
  if (!isActive) return S_OK;
  // The code is kept beside `sameStamp` because S_FALSE decides further down whether the copy is
  // listed as created or as synchronized. The comparison must therefore come before the step that
  // takes the stamp again.
  const HRESULT compared = Self::IsSynchronizedEFSUpdateStamp(copy, source, sameStamp);
  if (Failed(compared) || Failed(LinkToInputHandle(import, source, copy)) ||
      Failed(Self::IsSynchronizedSourceEFSActivityStatus(copy, source, sameActivity, unread)) ||
      Failed(Self::IsSynchronizedSourceEFSModifiedStatus(copy, source, sameModified, unread))) {
    return E_FAIL;
  }
  // The stamp proves nothing while the source waits for its update, or while local work hides elements.
  // Imports get the hidden elements, too: what they take over may have changed though the source wasn't built
  // again.
  if (IsStillChanging(source) || ZORAllShown::Includes(source)) sameStamp = FALSE;
  // `all` gathers failures and `anyTaken` tells whether a step answered S_OK. A failed step
  // doesn't keep the later ones from running.
  bool all = true, anyTaken = false;
  const auto synchronize = [&](bool isSame, const auto& step) {
    // With `force` a step runs even if its part is in step. Example: `isSame` TRUE and `force`
    // TRUE: the step runs, and its S_OK sets `anyTaken`. A step that answers S_FALSE counts
    // neither as failed nor as taken.
    if (isSame && !force) return;
    const HRESULT taken = step();
    all = all && Succeeded(taken);
    anyTaken = anyTaken || taken == S_OK;
  };
  // The operand name has no stored state to compare, so both names are read and compared directly.
  // Equal names are left alone even with `force`, because the step is reached only when they
  // differ.
  ZORUnicodeString operand, ownOperand;
  Elementary::GetElementaryFuncSpecOperandName(source, operand);
  Elementary::GetElementaryFuncSpecOperandName(copy, ownOperand);
  if (ownOperand != operand)
    synchronize(false, [&] { return Elementary::SetElementaryFuncSpecOperandName(copy, operand); });
  ZORBoolean changed = FALSE;
  synchronize(sameStamp, [&] { return Self::SynchronizeEFSUpdateStamp(copy, source); });
  // The two answers of the step are dropped, since the returned code is what counts here. The step
  // returns S_OK also when it finds nothing to change, so a forced pass can list a copy as
  // synchronized though its flags stayed the same.
  synchronize(sameActivity,
              [&] { return Self::SynchronizeSourceEFSActivityStatus(copy, source, unread, changed); });
  synchronize(sameModified,
              [&] { return Self::SynchronizeSourceEFSModifiedStatus(copy, source, unread, changed); });
  // The link stands on the left so that it is decided anew even after a failed step. Any failure
  // returns before the lists below are filled, so `infos` never names a copy that was only partly
  // brought in line.
  if (Failed(SynchronizeContributionLink(import, EFS(copy), targetCFS)) || !all) return E_FAIL;
  // Copy and source are appended together to lists of the same kind, which keeps them at the same
  // position. InitAllEFSFunctionalFatherContext pairs them by that position.
  if (compared == S_FALSE) {  // the copy has no data yet
    infos.createdTargets.Append(copy);
    infos.createdSources.Append(source);
  } else if (anyTaken) {
    infos.synchronizedTargets.Append(copy);
    infos.synchronizedSources.Append(source);
  }
  Trace("Import", [&] {
    return "--- Already Synchronized  EFS " + Dump(copy) + " of Import " + Dump(import) + " From Source " +
           Dump(source);
  });
  return S_OK;
}

}  // namespace

HRESULT TrevalonImportEFSServices::CreateAllImportElementaryFuncSpecs(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
    const ZORFmIsSelectionImportContext& selection, const ZORFmIsImportData& data, ZORBoolean,
    ZORFmIsEFSInfos& infos) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  const auto& operands = selection.partialImportOperands;
  OfferedElementary offered;
  // Without a partial selection a null pointer is passed in place of the operand list, which is
  // different from passing an empty list.
  const HRESULT read =
      offered.Read(import, configuration, data.sourceElement, operands ? &*operands : nullptr);
  // Anything but S_OK ends the method, S_FALSE included, and the caller receives that code
  // unchanged. SynchronizeAllImportElementaryFuncSpecs is more lenient and stops here only on a
  // failure.
  if (read != S_OK) return read;
  return ForEach(offered.GetWanted(), [&](ZORBaseUnknown& source) {
    return CopyElementary(import, &source, data.targetCFS, offered.BecomesInactive(&source), infos);
  });
}

HRESULT TrevalonImportEFSServices::SynchronizeAllImportElementaryFuncSpecs(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
    ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int mode, const ZORFmIsSourceStatus&,
    const ZORListValZORUnicodeString* operands, ZORFmIsEFSInfos& infos) {
  // A missing `source` is no wrong argument here: it is answered with S_FALSE below, and the
  // existing copies stay as they are.
  if (!import || !sourceCFS || !targetCFS) return ArgumentError();
  OwnedList<Features> copies;
  if (!source || Failed(Elementary::GetListOfElementaryFuncSpecs(import, copies.Receive()))) return S_FALSE;
  OfferedElementary offered;
  if (Failed(offered.Read(import, configuration, source, operands))) return E_FAIL;
  // There is nothing to do only if both lists are empty. Copies without offered sources must go
  // on, since they may have to be removed, and sources without copies still need theirs.
  if (!copies.Size() && !offered.GetWanted().Size()) return S_FALSE;

  // Sorts copies and sources by the identifier that each copy stores. Example: sources A, B and C
  // are offered and there are copies of A and D: A gives a pair, the copy of D is gone, B and C
  // are added.
  const PairedCopies paired(*copies, offered.GetWanted(), &GetSourceEFSIdentifier);
  if (!paired.KnowsAllSources()) return E_FAIL;  // else a copy might be removed whose source still exists
  const bool force = HasFlags(mode, ZORFmSynchroImportInfos_Force);
  bool all = true;
  for (const auto& [original, copy] : paired.GetPairs()) {
    // The call stands before `&& all`, so the remaining pairs are still brought in line after one
    // has failed.
    all = Succeeded(SynchronizeCopy(import, original, copy, targetCFS, force, infos)) && all;
  }
  // A failed pair ends the work before any copy is removed or added. Pairs that succeeded keep
  // their new state and stay listed in `infos`.
  if (!all) return E_FAIL;
  const HRESULT removed = ForEach(paired.GetGone(), [&](ZORBaseUnknown& copy) {
    Trace("Import", [&] { return "==> Remove EFS " + Dump(&copy) + " of Import " + Dump(import); });
    return TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(import, EFS(&copy));
  });
  if (Failed(removed)) return E_FAIL;
  // New copies come last, after the copies without a source are removed. They are made by the same
  // CopyElementary call as in CreateAllImportElementaryFuncSpecs.
  return ForEach(paired.GetAdded(), [&](ZORBaseUnknown& added) {
    return CopyElementary(import, &added, targetCFS, offered.BecomesInactive(&added), infos);
  });
}

// --- What a copy works on ---

HRESULT TrevalonImportEFSServices::InitAllEFSFunctionalFatherContext(ZORBaseUnknown* import,
                                                                     const ZORFmIsEFSInfos& infos) {
  if (!import) return ArgumentError();
  // Stores in the copy for which specification its source was made, and that the copy is made for the import.
  const auto init = [](ZORBaseUnknown* copy, ZORBaseUnknown* source) {
    // A source that isn't elementary stands for itself. For an elementary source, the
    // specification it was made for takes its place.
    ZORISpecObject_var father = source;
    if (Elementary::IsElementary(source))
      Elementary::GetEFSFunctionalFatherContext(source, &father.Receive());
    ZOROmxAny identifier;
    ZORIFunctionalSpecification_var owner;
    // The order matters: the identifier is read from the father before it is stored in the copy,
    // and `owner`, the specification that holds the copy, is fetched last for the final call.
    if (!father || Failed(TrevalonOmxAnyBasicServices::GetIdentifier(father, identifier)) ||
        Failed(SetEFSSourceIdentifierFuncFatherContext(copy, identifier)) ||
        Failed(TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(copy, &owner.Receive()))) {
      return E_FAIL;
    }
    return Elementary::SetEFSFunctionalFatherContext(copy, owner);
  };
  bool all = true;
  const auto initEach = [&](const ZORListValZORBaseUnknown_WR& copies,
                            const ZORListValZORBaseUnknown_WR& sources) {
    // The lists belong together by position, so with different sizes no pair can be trusted.
    // Example: 3 copies and 2 sources: the loop doesn't run and the result becomes E_FAIL, but the
    // other two lists are still handled.
    if (copies.Size() != sources.Size()) all = false;
    for (int i = 1; i <= copies.Size() && copies.Size() == sources.Size(); ++i) {
      // Positions start at 1. An entry that is null on either side is passed over without counting
      // as a failure.
      const ZORBaseUnknown_var copy = copies[i].Get(), source = sources[i].Get();
      if (copy && source) all = Succeeded(init(copy, source)) && all;
    }
  };
  initEach(infos.createdTargets, infos.createdSources);
  initEach(infos.synchronizedTargets, infos.synchronizedSources);
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonImportEFSServices::ManageInputContextEFS(ZORBaseUnknown* efs, ZORBaseUnknown* targetCFS,
                                                         ZORBoolean& isReady) {
  // The returned code and `isReady` must be read together. S_OK with `isReady` FALSE is a normal
  // answer, for instance when the element has no result yet; S_FALSE comes only with `isReady`
  // FALSE.
  isReady = FALSE;
  if (!efs || !targetCFS) return ArgumentError();
  const EFS elementary(efs);
  const ZORISpecAttrAccess_var access(efs);
  ZORISpecAttrKey_var key;
  if (!elementary || !access || Failed(elementary->GetInputContextAttrKey(&key.Receive())) || !key)
    return E_FAIL;
  // The copy may know its context: the shape that it changes. A new copy has no context yet, and will change
  // what its element of the combining shape gives.
  if (access->IsValued(key)) {
    ZORISpecObject_var context;
    // An up-to-date context needs no further question. Otherwise the context itself is fetched,
    // and whether it has a scope chooses between S_OK and S_FALSE.
    isReady = TrevalonAttributesServices::IsUpToDateAttribute(efs, key);
    if (isReady) return S_OK;
    if (Failed(elementary->GetInputContext(&context.Receive())) || !context) return E_FAIL;
    return Says(&TrevalonGNServices::HasAScope, context) ? S_OK : S_FALSE;
  }
  ZORUnicodeString operand;
  ZORISpecObject_var cfe;
  // The copy's operand name finds its element in the target shape. If no element has that name,
  // the copy has nothing to work on and the method fails.
  if (Failed(elementary->GetBucketName(operand)) ||
      Failed(TrevalonCFEServices::GetCFEByName(targetCFS, operand, &cfe.Receive())) || !cfe) {
    return E_FAIL;
  }
  const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  if (!result) return S_OK;
  const ZORISpecObject_var master = TrevalonBasicServices::GetMasterFeature(result, ZORMfMasterType_Owner);
  // The result is ready when the feature that made it is up to date. The contribution of a dress-up is a
  // result itself, so it is asked itself.
  isReady = (master ? master : result)->IsUpToDate(nullptr);
  // Example: the result is out of date, has no scope and the element has a contribution: the
  // method goes on to S_FALSE with `isReady` FALSE. With a scope, or without a contribution, the
  // same result gives S_OK.
  if (isReady || Says(&TrevalonGNServices::HasAScope, result)) return S_OK;
  ZORBoolean hasContribution = FALSE;
  if (Failed(TrevalonContributionServices::HasContribution(cfe, hasContribution, ZORFmSearch_Std)))
    return E_FAIL;
  return hasContribution ? S_FALSE : S_OK;
}

// --- From a source to its copy, and back ---

HRESULT TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(
    ZORBaseUnknown* target, ZORBaseUnknown* source, ZORIElementaryFunctionalSpecification** copy) {
  if (!target || !source || !copy) return ArgumentError();
  *copy = nullptr;
  OwnedList<Features> copies;
  Elementary::GetListOfElementaryFuncSpecs(target, copies.Receive());
  // Matches by the identifier stored in each copy, read with the same method that PairedCopies
  // uses, so both find a copy by the same stored value.
  return FindCopyOf(source, *copies, &GetSourceEFSIdentifier, copy);
}

HRESULT TrevalonImportEFSServices::GetSourceElementaryFuncSpec(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* copy,
    ZORBaseUnknown* source, ZORIElementaryFunctionalSpecification** original, const Features* candidates) {
  if (!import || !copy || !source || !original) return ArgumentError();
  *original = nullptr;
  ZOROmxAny wanted;
  Features offered, refused, inactive;
  // The identifier isn't used any further; reading it makes an object that stores no source
  // identifier fail early. The sources are collected only if the caller brings no candidates, and
  // `refused` and `inactive` are dropped.
  if (Failed(GetSourceEFSIdentifier(copy, wanted)) ||
      (!candidates &&
       Failed(GetAllSourceElementaryFuncSpecs(import, configuration, source, offered, refused, inactive)))) {
    return E_FAIL;
  }
  if (!candidates) candidates = &offered;
  // An empty list from the caller fails here and isn't replaced by a collected one, because only a
  // null pointer asks for collecting.
  if (!candidates->Size()) return E_FAIL;
  ZORBaseUnknown_var found;
  // S_OK doesn't promise an original. `*original` was cleared at the start, so callers must test
  // the pointer before they use it.
  GetSourceFuncElem(copy, source, ZORFmInternalFuncElemType_ElementaryFuncSpec, &found.Receive(), candidates);
  EFS foundElementary(found);
  HandOut(foundElementary, original);
  return S_OK;
}
