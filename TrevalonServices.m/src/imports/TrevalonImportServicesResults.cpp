// How the results of an import follow those of the source: the import, or each of its pieces, copies a result
// again when that is necessary. A result with a shape has a scope: the host's record of this shape, with the
// names of its faces.
#include "ArgumentError.h"
#include "CORBAAny.h"
#include "Flags.h"
#include "HostFrame.h"
#include "ImportSteps.h"
#include "ImportTransformations.h"
#include "ImportedPieces.h"
#include "InternalStatusBits.h"
#include "OwnedList.h"
#include "OwnerOfResult.h"
#include "ReturnNewError.h"
#include "Says.h"
#include "SourceState.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORFmIsFRTCInfos.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsTransformationsData.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageInternalResultForImportInfo.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIProperty.h"
#include "ZORISpecObject.h"
#include "ZORMmrVisPropServices.h"

namespace {

using Self = TrevalonImportServices;
using Specifications = TrevalonFunctionalSpecificationServices;

// ---- Whether an import takes results as a whole, or piece by piece

enum class Road { None, Direct, Elementary };  // how results are taken: as a whole, or piece by piece

Road FindRoad(ZORBaseUnknown* import, ZORFmImportType type, ZORBaseUnknown* source);

// How an import takes the results of a specification: directly, or piece by piece when the import is made of
// pieces or the specification gives several shapes.
Road FindRoadForSpecification(ZORBaseUnknown* import, ZORBaseUnknown* source) {
  if (ZORIFmImportMngt_var(source)) {
    ZORFmImportType type = ZORFmImportType_Unknown;
    if (Failed(Self::GetImportType(source, type))) return Road::None;
    // An import of a body or set is taken as the body or set itself would be.
    if (type != ZORFmImportType_FunctionalSpecification) return FindRoad(import, type, nullptr);
  }
  return Self::WithElementaryImport(import) || GivesSeveralShapes(source) ? Road::Elementary : Road::Direct;
}

Road FindRoad(ZORBaseUnknown* import, ZORFmImportType type, ZORBaseUnknown* source) {
  switch (type) {
    case ZORFmImportType_FunctionalBody:
      return Self::WithElementaryImport(import) ? Road::Elementary : Road::Direct;
    case ZORFmImportType_FunctionalSet:
      return Road::Elementary;
    case ZORFmImportType_FunctionalSpecification:
      return FindRoadForSpecification(import, source);
    default:
      return Road::None;
  }
}

// Prepares an import to be made of pieces, as its source gives several shapes by now. The import keeps its
// results to connect: elements inside it combine the pieces into them.
HRESULT PrepareForPieces(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                         ZORFmIsImportData& data) {
  // GetElemToImport also notes in `data` which elements the import needs inside. The lists that it fills
  // aren't needed here.
  ZORFmIsImportData* dataPointer = &data;
  ZORListValZORISpecObject_var frtcs, sources;
  ZORListValZORUnicodeString operands, offered;
  ZORRawCollint withGeometry;
  if (Failed(Self::SetInfosForImportMngt(import, configuration, dataPointer)) ||
      Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
          import, frtcs, &operands, nullptr, nullptr, ZORFmManageContribution_Basic)) ||
      Failed(Self::GetElemToImport(import, configuration, data, sources, offered, withGeometry))) {
    return E_FAIL;
  }
  data.importedFRTCs.emplace();
  for (const ZORISpecObject_var& frtc : frtcs) data.importedFRTCs->Append(ZORBaseUnknown_WR(frtc));
  data.importedFRTCNames = operands;
  return S_OK;
}

HRESULT TurnIntoPieces(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                       ZORFmIsImportData& data, ZORFmIsTransformationsData& transformations,
                       unsigned int infos) {
  return Failed(PrepareForPieces(import, configuration, data)) ||
                 Failed(TrevalonElementaryImportServices::SynchronizeAllElementaryImportFRTC(
                     import, configuration, data, transformations, infos))
             ? E_FAIL
             : TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(
                   import, configuration, data);
}

// Each piece follows its own source, and the elements inside the import follow the pieces.
HRESULT SynchronizePieces(ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration,
                          ZORFmIsImportData& data, ZORFmIsTransformationsData& transformations,
                          unsigned int infos) {
  if (!Self::WithElementaryImport(import)) {
    const HRESULT turned = TurnIntoPieces(import, configuration, data, transformations, infos);
    if (Failed(turned)) {  // the next synchronisation tries again
      TrevalonInternalStatusServices::ForceInternalStatusBit(import, status_bit::MadeOfElementaryImports,
                                                             FALSE);
    }
    return turned;
  }
  const HRESULT followed = TrevalonElementaryImportServices::SynchronizeAllElementaryImportFRTC(
      import, configuration, data, transformations, infos);
  ZORBoolean inside = FALSE;
  if (Failed(followed) ||
      Failed(TrevalonContributionServices::HasContributionInInternalCFE(import, nullptr, inside))) {
    return E_FAIL;
  }
  return inside ? TrevalonSynchronizableFuncSpecServices::SynchronizeInternalCFEsAndFRTCsAndManageResult(
                      import, configuration, data, nullptr)
                : followed;
}

// ---- What the copy of one result needs

// Reasons to copy a result even if it is in step with its source.
constexpr unsigned int CopyAnew = ZORFmSynchroImportInfos_Force | ZORFmSynchroImportInfos_ActivityChange |
                                  ZORFmSynchroImportInfos_Upgraded | ZORFmSynchroImportInfos_Moved |
                                  ZORFmSynchroImportInfos_ForcePartToNotUpToDateStatus;

// Notes whether the result must be copied again, and whether its contribution must be rebuilt.
HRESULT NoteNeeds(ZORFmIsFRTCInfos& infos, bool newResult, bool propagation) {
  infos.newResult = newResult ? TRUE : FALSE;
  infos.forcePropagation = propagation ? TRUE : FALSE;
  return S_OK;
}

bool HasModifiedSource(ZORBaseUnknown* element, HRESULT& asked) {
  unsigned int status = 0;
  asked = Specifications::GetFuncSpecStatus(element, status, ZORFmFuncSpecStatusSearchMode_Default);
  return Succeeded(asked) && HasFlags(status, ZORFmFRTCStatus_IsSourceModified);
}

// Whether all modifiers of the source lie in `set`, and so were imported with it. Fails when that can't be
// told, or when there is no modifier.
HRESULT AreModifiersIn(const ZORIFmLocalModifierMngt_var& source, ZORBaseUnknown* set, bool& allInSet) {
  OwnedList<ZORListValZORBaseUnknown_var> modifiers;
  if (Failed(source->GetAllLocalModifiers(modifiers.Receive())) || !modifiers.Size()) return E_FAIL;
  allInSet = true;
  for (const ZORBaseUnknown_var& modifier : modifiers) {
    ZORBoolean inSet = FALSE;
    if (!modifier || Failed(TrevalonBasicServices::IsAggregatedBy(modifier, set, inSet))) return E_FAIL;
    allInSet = allInSet && inSet;
  }
  return S_OK;
}

// Notes whether a piece must copy a result again though its stamp is the same, for example because of the
// specification that made the result, of what modifies this specification, or of dress-ups in the import.
HRESULT CompareMaker(const TakenResult& taken, const ZORIFunctionalResultToConnect_var& sourceFRTC,
                     ZORFmIsFRTCInfos& found) {
  const auto& [import, owner, configuration, data, transformation, operand, withGeometry, source, result,
               frtc] = taken;
  if (!sourceFRTC) return NoteNeeds(found, true, false);
  const ZORBaseUnknown_var maker = OwnerOfResult(*sourceFRTC);
  ZORBoolean activityInStep = FALSE, modifiedInStep = FALSE, unused = FALSE;
  if (!maker ||
      Failed(TrevalonImportEFSServices::IsSynchronizedSourceEFSActivityStatus(import, maker, activityInStep,
                                                                              unused)) ||
      Failed(TrevalonImportEFSServices::IsSynchronizedSourceEFSModifiedStatus(import, maker, modifiedInStep,
                                                                              unused))) {
    return E_FAIL;
  }
  if (!activityInStep || !modifiedInStep) return NoteNeeds(found, true, true);
  // `importFunctionalSet` is the source of the whole import. While it isn't known, the result is copied in
  // any case. A set may bring some of the modifiers along and leave others outside, which is looked at below.
  if (!data.importFunctionalSet) return NoteNeeds(found, true, false);
  if (!ZORIFunctionalSet_var(data.importFunctionalSet)) return S_OK;

  HRESULT asked = S_OK;
  const ZORIFmLocalModifierMngt_var modified(maker);
  if (!modified) {
    if (!ZORIFmImportMngt_var(maker)) return S_OK;
    const bool changed = HasModifiedSource(import, asked);
    return Failed(asked) ? E_FAIL : NoteNeeds(found, changed, changed);
  }
  ZORBoolean isModified = FALSE;
  if (Failed(modified->IsLocallyModified(isModified))) return E_FAIL;
  if (isModified) {
    // With a modifier outside the set, the result is copied in any case.
    bool allInSet = false;
    if (Failed(AreModifiersIn(modified, data.importFunctionalSet, allInSet))) return E_FAIL;
    return NoteNeeds(found, !allInSet, !allInSet);
  }
  if (HasModifiedSource(import, asked)) return NoteNeeds(found, true, true);
  ZORBoolean isDressed = FALSE;
  if (Failed(asked) ||
      Failed(TrevalonImportDressupServices::IsOperandAreUsedByImportedDressup(
          import, owner, configuration, operand, frtc, result, withGeometry, data, isDressed))) {
    return E_FAIL;
  }
  return NoteNeeds(found, isDressed, isDressed);
}

// Names, for traces, what was done while a result was copied.
ZORUnicodeString DescribeCopy(unsigned int whatWasDone) {
  constexpr const char* Names[] = {"<EmptyFRTC>",        "<DeleteScope>",  "<AlreadyDeletedScope>",
                                   "<CopyBodyResultOf>", "<WithTransfo> ", "<NotAssociative> ",
                                   "<Associative> ",     "<Synchro> ",     "<Replace> ",
                                   "<Force> ",           "<CopyAsSpec> ",  "<Standard> "};
  ZORUnicodeString text;
  unsigned int bit = ZORFmManageInternalResultForImportInfo_EmptyFRTC;
  for (const char* name : Names) {
    if (whatWasDone & bit) text = text + name;
    bit <<= 1;
  }
  return text;
}

// ---- What is done with one result

// Whether the result is copied, its contribution linked anew, its colour taken over, and its bridge marked.
struct Steps {
  bool copy, link, colour, mark;
};

// Without a result in the source, the copy only removes the former shape.
Steps StepsWithoutResult(const ZORFmIsImportData& data) {
  const bool hasSource = static_cast<bool>(data.sourceElement);
  return {true, hasSource, false, hasSource};
}

// Decides anew whether a change of the result rebuilds the import's contribution, if there is one for the
// operand.
HRESULT LinkContribution(ZORBaseUnknown* import, ZORBaseUnknown* frtc, const ZORUnicodeString& operand,
                         const ZORFmIsImportData& data, unsigned int whatWasDone, ZORFmIsFRTCInfos& infos) {
  unsigned int status = 0;
  if (Failed(Specifications::GetFuncSpecStatus(import, status, ZORFmFuncSpecStatusSearchMode_Default))) {
    return E_FAIL;
  }
  status &= ~(ZORFmFRTCStatus_IsSourceDeactivated | ZORFmFRTCStatus_IsSourceModified);
  if (!data.sourceStatus.activated) status |= ZORFmFRTCStatus_IsSourceDeactivated;
  if (data.sourceStatus.modified) status |= ZORFmFRTCStatus_IsSourceModified;

  ZORISpecObject_var contribution;
  TrevalonContributionServices::GetContribution(import, operand, &contribution.Receive());
  if (!contribution) return S_FALSE;

  // The contribution is rebuilt when a shape was copied or removed. It isn't rebuilt when there was no shape
  // to remove.
  unsigned int mode = ZORFmOptimizeLinkContributionToFRTCMode_Synchro;
  if (whatWasDone & (ZORFmManageInternalResultForImportInfo_DeleteScope |
                     ZORFmManageInternalResultForImportInfo_CopyBodyResultOf)) {
    infos.forcePropagation = TRUE;
  } else if (HasFlags(whatWasDone, ZORFmManageInternalResultForImportInfo_AlreadyDeletedScope)) {
    infos.forcePropagation = FALSE;
    mode |= ZORFmOptimizeLinkContributionToFRTCMode_OptimResult |
            ZORFmOptimizeLinkContributionToFRTCMode_SameResult;
  }
  if (HasFlags(data.importBehavior, ZORFmImportBehavior_ZORBack_ResultManagement)) {
    mode |= ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution;
  }
  const HRESULT linked = TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
      import, status, data.targetFunctionalBody, contribution, nullptr, frtc, mode, &infos);
  // The removal of a shape doesn't put the contribution out of date by itself, so this is done here.
  return Succeeded(linked) && HasFlags(whatWasDone, ZORFmManageInternalResultForImportInfo_DeleteScope)
             ? TrevalonContributionOptimLinkServices::TouchContribution(contribution)
             : linked;
}

// Marks the result to connect as one with a bridge, and stores the result's present update stamp. A bridge is
// the host's record of what a result was copied from.
HRESULT MarkBridgeIfNecessary(ZORBaseUnknown* frtc, const ZORFmIsImportData& data) {
  if (!data.withLink || !(data.importBehavior &
                          (ZORFmImportBehavior_ZORBack_ResultManagement | ZORFmImportBehavior_KeepBridge))) {
    return S_FALSE;
  }
  const ZORIProperty_var properties(frtc);
  int stamp = -1;
  if (!properties || Failed(TrevalonBasicServices::GetUpdateStamp(frtc, stamp))) return E_FAIL;
  properties->SetProperty("datum_with_bridge", CORBAAny());
  CORBAAny stamped;
  stamped.SetUnsignedInteger(static_cast<unsigned int>(stamp));
  properties->SetProperty("datum_with_bridge_stamp", stamped);
  return S_OK;
}

// Returns the result of a source element. When the source's combining shape lacks the element, the caller
// gives the combining shape instead: then there is no result.
ZORISpecObject_var ResultOfElement(ZORBaseUnknown* element) {
  return ZORICFS_var(element) ? nullptr : TrevalonBasicServices::GetResultOut(element, TRUE);
}

// Whether the element has no shape yet, as it must be updated first. Until then the import keeps what it has.
bool IsStillToCome(ZORBaseUnknown* element, ZORBaseUnknown* result) {
  return result && !Says(&TrevalonGNServices::HasAScope, result) && IsStillChanging(element);
}

// Finds the result that is copied into a new result of the import; null when there is nothing to copy. Fails
// when `source` doesn't suit the kind of import.
HRESULT FindSourceResult(ZORBaseUnknown* import, ZORBaseUnknown* source, const ZORFmIsImportData& data,
                         ZORBaseUnknown_var& result) {
  const bool isSourceCFE = data.importType == ZORFmImportType_Unknown ||
                           (data.importType == ZORFmImportType_FunctionalBody &&
                            (HasFlags(data.importBehavior, ZORFmImportBehavior_ImportCFEOfCFS) ||
                             !Self::WithElementaryImport(import)));
  if (isSourceCFE) {
    if (!source && data.importType != ZORFmImportType_Unknown) return E_FAIL;
    if (source) result = ResultOfElement(source);
    return S_OK;
  }
  if (data.importType == ZORFmImportType_FunctionalSpecification) {
    result = source;
    return S_OK;
  }
  // In any other import the pieces copy the results. If the import has results of its own, they start empty:
  // a source for them is an error.
  return source || Self::WithoutDirectFRTC(import) ? E_FAIL : S_OK;
}

}  // namespace

// ---- A result of a new import

HRESULT ImportSteps::ManageImportFRTCResult(TakenResult& taken) {
  const ZORFmIsImportData& data = taken.data;
  if (Failed(FindSourceResult(taken.import, taken.source, data, taken.result))) return E_FAIL;
  if (!taken.result) return Failed(SetFRTCResultInfos(taken.import, taken.frtc, nullptr)) ? E_FAIL : S_FALSE;
  return ManageInternalResultForImport(taken,
                                       data.withLink || data.creationWithLink
                                           ? ZORFmImportOption_Associative
                                           : ZORFmImportOption_NotAssociative,
                                       ZORFmSynchroImportInfos_Unknown);
}

// ---- Results of an import that follows its source

// Brings all results of the import in line with the source, in shape and place.
HRESULT TrevalonImportServices::SynchronizeAndManageImportFRTC(ZORBaseUnknown* import,
                                                               ZORSoftwareConfiguration* configuration,
                                                               ZORFmIsImportData& data,
                                                               ZORFmIsTransformationsData& transformations,
                                                               unsigned int infos) {
  if (!import || !configuration || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORMathTransformation* given = nullptr;
  if (Failed(GetImportType(import, type)) ||
      Failed(TrevalonImportAttributesServices::GetUserTransfoForFRTCInCache(import, &given))) {
    return E_FAIL;
  }
  const std::unique_ptr<ZORMathTransformation> user(given);
  if (user) transformations.userTransformation = *user;
  // FALSE leaves out the designer's move: he can't move an import that follows its source.
  if (Failed(FindTransformations(import, user.get(), FALSE, transformations))) return E_FAIL;

  HRESULT followed = E_FAIL;
  switch (FindRoad(import, type, data.sourceElement)) {
    case Road::Elementary:
      followed = SynchronizePieces(import, configuration, data, transformations, infos);
      break;
    case Road::Direct:
      followed = SynchronizeAllImportFRTC(import, nullptr, configuration, data, transformations, infos);
      break;
    case Road::None:
      break;
  }
  return Failed(followed) ? E_FAIL : RememberTransformations(import, user.get(), transformations);
}

// Brings the results that `import` has itself in line with the source. `import` may be a piece: `owner` is
// the import that has it.
HRESULT TrevalonImportServices::SynchronizeAllImportFRTC(ZORBaseUnknown* import, ZORBaseUnknown* owner,
                                                         ZORSoftwareConfiguration* configuration,
                                                         ZORFmIsImportData& data,
                                                         ZORFmIsTransformationsData& transformations,
                                                         unsigned int infos) {
  if (!import || !configuration || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  ZORListValZORISpecObject_var sources;
  ZORListValZORUnicodeString operands;
  ZORRawCollint withGeometry;
  if (Failed(GetElemToImport(import, configuration, data, sources, operands, withGeometry))) return E_FAIL;
  bool all = true;
  for (int i = 1; i <= sources.Size(); ++i) {
    TakenResult taken{
        import,      owner,           configuration, data, PointerTo(transformations.frtcTransformation),
        operands[i], withGeometry[i], sources[i]};
    if (Failed(ImportSteps::SynchronizeImportFRTC(taken, infos))) all = false;
  }
  // Only the import remembers where its results stand. Its pieces stand there, too.
  const HRESULT kept =
      owner ? S_OK
            : RememberTransformations(import, PointerTo(transformations.userTransformation), transformations);
  if (!all || Failed(kept)) return E_FAIL;
  return sources.Size() ? S_OK : S_FALSE;
}

// Finds the import's result for one operand, and the result of the source for it. Brings the import's result
// in line with that of the source.
HRESULT ImportSteps::SynchronizeImportFRTC(TakenResult& taken, unsigned int infos) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  ZORBaseUnknown* const import = taken.import;
  short level = 0;
  if (Failed(GetSoftVersion(import, taken.configuration, level))) return E_FAIL;

  // Up to this level, imports only take elements of a combining shape.
  if (level <= 2) {
    const ZORIFunctionalSpecificationDescription_var description(import);
    if (!taken.source || !description ||
        Failed(description->GetFunctionalResultToConnect(taken.operand, &taken.frtc.Receive()))) {
      return E_FAIL;
    }
    taken.result = ResultOfElement(taken.source);
  } else {
    ZORISpecAttrKey_var key;
    ZORISpecObject_var held;
    if (Failed(TrevalonSynchronizableFuncSpecServices::RetrieveFRTCAttribute(
            import, taken.operand, &key.Receive(), &held.Receive()))) {
      return ReturnNewError(&TrevalonErrorObjServices::NewError_0108_ImpossibleToSynchronizeFRTC_AttError,
                            import, taken.operand);
    }
    taken.frtc = held;
    ZORFmImportType type = ZORFmImportType_Unknown;
    if (Failed(GetImportType(import, type))) return E_FAIL;
    if (type == ZORFmImportType_FunctionalSpecification) {
      taken.result = taken.source;
    } else if (type == ZORFmImportType_FunctionalBody && !WithElementaryImport(import)) {
      if (!taken.source) return E_FAIL;
      taken.result = ResultOfElement(taken.source);
      if (IsStillToCome(taken.source, taken.result)) return S_FALSE;
    } else {
      // An import made of pieces takes no results itself: its pieces do.
      return type == ZORFmImportType_Unknown ? E_FAIL : E_NOTIMPL;
    }
  }
  if (!taken.frtc) return S_OK;
  const HRESULT managed = ManageInternalResultForImport(
      taken,
      HasFlags(infos, ZORFmSynchroImportInfos_Force) ? ZORFmImportOption_Force : ZORFmImportOption_Synchro,
      infos);
  return TrevalonErrorServices::ReturnError_Manage(__FILE__, __LINE__, managed);
}

// ---- How one result is copied

// Copies one result into the import, and links its contribution anew, if there is one. With
// ZORFmImportOption_Synchro, the result is only copied when there is a reason, such as a changed source.
HRESULT ImportSteps::ManageInternalResultForImport(const TakenResult& taken, ZORFmImportOption option,
                                                   unsigned int infos) {
  const auto& [import, owner, configuration, data, transformation, operand, withGeometry, source, result,
               frtc] = taken;
  Trace("Import", [&] { return ">>> Manage Internal Result of FRTC [" + operand + "] of " + Dump(import); });

  unsigned int whatWasDone = 0;
  ZORFmIsFRTCInfos found;
  // A result that is copied by force gets its colours here. A new result gets them from the caller, but may
  // have to be marked as one with a bridge.
  Steps steps = {true, true, option == ZORFmImportOption_Force, option != ZORFmImportOption_Force};
  if (!result) {
    // When neither the source nor the import has a shape for this operand, there is nothing to do. That is
    // frequent: most pieces give only one operand.
    ZORBoolean hasScope = TRUE;
    if (option == ZORFmImportOption_Synchro && Succeeded(TrevalonGNServices::HasAScope(frtc, hasScope)) &&
        !hasScope) {
      return S_FALSE;
    }
    steps = StepsWithoutResult(data);
  } else if (option == ZORFmImportOption_Synchro) {
    if (Failed(GetFRTCInfosAtSynchro(taken, found, infos))) return E_FAIL;
    // When nothing has changed, there is nothing to do for the contribution either.
    if (!found.newResult && !found.forcePropagation) return S_FALSE;
    steps = {static_cast<bool>(found.newResult), true, true, false};
  }

  HRESULT copied = S_FALSE;
  if (steps.copy) {
    copied = TrevalonGeometryServices::ManageInternalResultForImport(
        import, operand, frtc, result, withGeometry, transformation, option, configuration,
        data.sourceStatus.activated, whatWasDone);
  } else {
    ZORBoolean hasScope = FALSE;
    if (Failed(TrevalonGNServices::HasAScope(frtc, hasScope))) copied = E_FAIL;
    if (!hasScope) whatWasDone |= ZORFmManageInternalResultForImportInfo_EmptyFRTC;
  }

  // An import that stands nowhere yet has no contributions.
  ZORBoolean hasFather = TRUE;
  HRESULT linked = S_FALSE;
  if (steps.link && Succeeded(TrevalonBasicServices::IsAggregated(import, hasFather)) && hasFather) {
    linked = LinkContribution(import, frtc, operand, data, whatWasDone, found);
  }
  const ZORBaseUnknown_var& colourSource = result ? result : data.sourceElement;
  const HRESULT coloured = steps.colour ? ReportImportColor(frtc, colourSource, data) : S_FALSE;
  const HRESULT stamped = Succeeded(copied) ? SetFRTCUpdateStamp(frtc, result) : S_FALSE;
  const HRESULT described = SetFRTCResultInfos(import, frtc, result);
  const HRESULT marked = steps.mark ? MarkBridgeIfNecessary(frtc, data) : S_FALSE;

  const bool all = Succeeded(copied) && Succeeded(linked) && Succeeded(coloured) && Succeeded(stamped) &&
                   Succeeded(described) && Succeeded(marked);
  Trace("Import", [&] {
    return "<<< Manage Internal Result of FRTC [" + operand + "] of " + Dump(import) +
           (all ? " OK " : " return Error ") + DescribeCopy(whatWasDone);
  });
  if (!all) return E_FAIL;
  return hasFather ? copied : S_FALSE;
}

// Finds out whether the result must be copied again, and whether its contribution must be rebuilt.
HRESULT ImportSteps::GetFRTCInfosAtSynchro(const TakenResult& taken, ZORFmIsFRTCInfos& found,
                                           unsigned int infos) {
  const auto& [import, owner, configuration, data, transformation, operand, withGeometry, source, result,
               frtc] = taken;
  NoteNeeds(found, false, false);
  if (Failed(TrevalonGNServices::HasAScope(frtc, found.targetHasScope)) ||
      Failed(TrevalonGNServices::HasAScope(result, found.sourceHasScope))) {
    return E_FAIL;
  }
  if (!found.targetHasScope && !found.sourceHasScope) return S_OK;
  if (!found.targetHasScope || !found.sourceHasScope) return NoteNeeds(found, true, true);
  // A result that several specifications have made together doesn't tell whether these are active: the source
  // itself is asked.
  const ZORIFunctionalResultToConnect_var sourceFRTC(result);
  if (Failed(IsSynchronizedFRTCUpdateStamp(frtc, result, found.updateStampSynchronized)) ||
      Failed(IsSynchronizedSourceStatus(import, configuration, sourceFRTC ? result : data.sourceElement,
                                        found.sourceStatusSynchronized)) ||
      Failed(IsSynchronizedFRTCResultInfos(import, frtc, result, nullptr, operand,
                                           found.resultInfosSynchronized))) {
    return E_FAIL;
  }
  if (!found.updateStampSynchronized || !found.sourceStatusSynchronized || !found.resultInfosSynchronized ||
      (infos & CopyAnew)) {
    return NoteNeeds(found, true, true);
  }

  // The result of an elementary import depends on more than its source result, so the specification that made
  // the source result is looked at, too.
  return ZORIElementaryFunctionalSpecification_var(import) ? CompareMaker(taken, sourceFRTC, found) : S_OK;
}

HRESULT TrevalonImportServices::ReportImportColor(ZORBaseUnknown* frtc, ZORBaseUnknown* source,
                                                  const ZORFmIsImportData& data) {
  if (!frtc) return ArgumentError();
  if (!source || HasFlags(data.importBehavior2, ZORFmImportBehavior2_ForceNoImportColors)) return S_FALSE;
  return InHostFrame([&] {
    const HRESULT reported = ZORMmrVisPropServices::ReportGraphicProperties(source, frtc, TRUE);
    return Failed(reported) ? S_FALSE : reported;
  });
}
