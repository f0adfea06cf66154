// Decides in three steps whether the link of a contribution is normal or optimised. First the situation of
// specification, source and result is read as bits of one word. These bits and the caller's mode tell the
// quality that the link should have. Then the link gets this quality, unless optimised links aren't allowed.
#include "TrevalonContributionOptimLinkServices.h"

#include "ArgumentError.h"
#include "CombiningShapes.h"
#include "Flags.h"
#include "ForEach.h"
#include "InternalStatusBits.h"
#include "KeyNamed.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonAlgoConfigInternalServices.h"
#include "TrevalonAttributesServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORFmCFSBehavior.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORFmIsFRTCInfos.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORFmSearch.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"
#include "ZORTrace.h"

namespace {

using Attributes = TrevalonAttributesServices;
using Basic = TrevalonBasicServices;
using InternalStatus = TrevalonInternalStatusServices;
using Links = TrevalonContributionOptimLinkServices;
using Specifications = TrevalonFunctionalSpecificationServices;
using Switches = TrevalonDynamicFlagsServices;

constexpr unsigned int Creation = ZORFmOptimizeLinkContributionToFRTCMode_Creation;
constexpr unsigned int Synchro = ZORFmOptimizeLinkContributionToFRTCMode_Synchro;
constexpr unsigned int Upgrade = ZORFmOptimizeLinkContributionToFRTCMode_Upgrade;
constexpr unsigned int NoOptim = ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution;
constexpr unsigned int Activate = ZORFmOptimizeLinkContributionToFRTCMode_Activate;
constexpr unsigned int Deactivate = ZORFmOptimizeLinkContributionToFRTCMode_Deactivate;
constexpr unsigned int UnGhost = ZORFmOptimizeLinkContributionToFRTCMode_UnGhost;
constexpr unsigned int Ghost = ZORFmOptimizeLinkContributionToFRTCMode_Ghost;
constexpr unsigned int Import = ZORFmOptimizeLinkContributionToFRTCMode_Import;
constexpr unsigned int NoImport = ZORFmOptimizeLinkContributionToFRTCMode_NoImport;
constexpr unsigned int SourceActivated = ZORFmOptimizeLinkContributionToFRTCMode_IsSourceActivated;
constexpr unsigned int SourceDeactivated = ZORFmOptimizeLinkContributionToFRTCMode_IsSourceDeactivated;
constexpr unsigned int SourceNotModified = ZORFmOptimizeLinkContributionToFRTCMode_IsSourceNotModified;
constexpr unsigned int SourceModified = ZORFmOptimizeLinkContributionToFRTCMode_IsSourceModified;
constexpr unsigned int ScopeBody = ZORFmOptimizeLinkContributionToFRTCMode_ScopeBody;
constexpr unsigned int NoScopeBody = ZORFmOptimizeLinkContributionToFRTCMode_NoScopeBody;
constexpr unsigned int OptimResult = ZORFmOptimizeLinkContributionToFRTCMode_OptimResult;
constexpr unsigned int NewResult = ZORFmOptimizeLinkContributionToFRTCMode_NewResult;
constexpr unsigned int SameResult = ZORFmOptimizeLinkContributionToFRTCMode_SameResult;
constexpr unsigned int ForceNewResult = ZORFmOptimizeLinkContributionToFRTCMode_ForceNewResult;

// Sets one of two bits that exclude each other.
void SetEitherBit(unsigned int& mode, bool choice, unsigned int yes, unsigned int no) {
  mode = (mode & ~(yes | no)) | (choice ? yes : no);
}

// The link of a contribution to a result of the specification, and what the caller tells about it.
struct Link {
  ZORBaseUnknown* specification;
  unsigned int status;
  ZORBaseUnknown* contribution;
  ZORBaseUnknown* element;        // the contributing specification or piece, or its result; or null
  ZORBaseUnknown* frtc;           // null when it isn't known, or was given as `element`
  unsigned int requested;         // the caller's mode, with bits such as Creation or Ghost
  const ZORFmIsFRTCInfos* infos;  // what the synchronisation of an import has found out, or null
};

// ---- The situation

// Reads whether the result to connect is new or still the same. S_FALSE when nothing is known about it.
HRESULT ReadResultBits(const Link& link, ZORBaseUnknown* frtc, unsigned int& mode) {
  unsigned int result = 0;
  if (Failed(TrevalonSynchronizableFuncSpecServices::GetOptimResultInfoOnFRTC(
          link.specification, link.contribution, frtc, result))) {
    return E_FAIL;
  }
  if (!HasFlags(result, OptimResult)) return S_FALSE;
  if (!HasAny(result, NewResult | SameResult)) return E_FAIL;
  mode |= OptimResult;
  SetEitherBit(mode, HasFlags(result, NewResult), NewResult, SameResult);
  return S_OK;
}

// Reads whether the source is switched off or modified. An elementary specification has a source of its own,
// and is asked itself. For a functional specification, or when `element` is a result, the caller's status
// counts.
void ReadSourceBits(const Link& link, unsigned int& mode) {
  const auto setSourceBits = [&](unsigned int status) {
    SetEitherBit(mode, HasFlags(status, ZORFmFRTCStatus_IsSourceDeactivated), SourceDeactivated,
                 SourceActivated);
    SetEitherBit(mode, HasFlags(status, ZORFmFRTCStatus_IsSourceModified), SourceModified, SourceNotModified);
  };
  setSourceBits(link.status);
  const ZORIElementaryFunctionalSpecification_var efs(link.element ? link.element : link.specification);
  if (!efs) return;
  unsigned int status = 0;
  if (Succeeded(Specifications::GetFuncSpecStatus(efs, status, ZORFmFuncSpecStatusSearchMode_EFS))) {
    setSourceBits(status);
  } else {
    mode &= ~(SourceActivated | SourceDeactivated | SourceModified | SourceNotModified);
  }
}

// The result to connect. An imported one may have been given as `element` instead of `frtc`.
ZORBaseUnknown* ImportedResult(const Link& link, bool isImported) {
  if (link.frtc || !isImported || !link.element) return link.frtc;
  return Says(&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, link.element,
              ZORFmResultType_Import)
             ? link.element
             : nullptr;
}

// Adds what only matters for imports: whether the operand is imported, the state of its source, whether the
// result to connect has a body, and whether this result is new.
HRESULT ReadImportBits(const Link& link, bool isCompatible, unsigned int& mode) {
  ZORUnicodeString operand;
  ZORBoolean isImported = FALSE;
  if (Failed(TrevalonServices::GetOperandName(link.contribution, operand)) ||
      Failed(TrevalonImportServices::IsImportedOperand(link.specification, operand, isImported))) {
    return E_FAIL;
  }
  SetEitherBit(mode, isImported, Import, NoImport);
  ReadSourceBits(link, mode);

  ZORBaseUnknown* const frtc = ImportedResult(link, isImported);
  ZORBoolean hasScope = FALSE;
  if (frtc && Succeeded(TrevalonGNServices::HasAScope(frtc, hasScope))) {
    SetEitherBit(mode, hasScope, ScopeBody, NoScopeBody);
  }
  // `infos` comes from the synchronisation that is under way. When this synchronisation is forced, `infos`
  // never says that the result is new.
  if (link.infos) {
    if (!Switches::OptimLinkContributionToImportFRTCForDebug()) return S_OK;
    mode |= OptimResult;
    SetEitherBit(mode, link.infos->newResult, NewResult, SameResult);
    return S_OK;
  }
  if (!frtc) return S_OK;
  const HRESULT read = ReadResultBits(link, frtc, mode);
  if (read != S_FALSE || !isCompatible) return Failed(read) ? E_FAIL : S_OK;
  // Nothing is known of the result, so it counts as new. A dress-up also asks for the normal link.
  mode |= OptimResult;
  SetEitherBit(mode, true, NewResult, SameResult);
  if (Says(&TrevalonContributionInternalServices::IsAContribution, link.contribution,
           ZORFmResultType_Dressup)) {
    mode |= ForceNewResult;
  }
  return S_OK;
}

// The first step: reads the situation of specification, source and result as bits of `mode`. Most bits come
// in pairs, such as Ghost and UnGhost. If neither is set, the answer isn't known, or doesn't matter.
HRESULT ReadSituation(const Link& link, unsigned int& mode) {
  mode = 0;
  if (HasFlags(link.requested, NoOptim)) {
    mode = NoOptim;
    return S_OK;
  }
  ZORBoolean isFRTC = FALSE, isCompatible = FALSE, isOptimized = FALSE;
  if (link.element && Failed(TrevalonFRTCServices::IsAFRTC(link.element, isFRTC))) return E_FAIL;
  ZORBaseUnknown* const tested = link.element && !isFRTC ? link.element : link.specification;
  if (Failed(Links::IsElementCompatibleWithOptimResult(tested, isCompatible)) ||
      Failed(Links::HasOptimizedLinkContributionToFRTC(tested, isOptimized))) {
    return E_FAIL;
  }
  SetEitherBit(mode, HasFlags(link.status, ZORFmFRTCStatus_IsDeactivated), Deactivate, Activate);
  SetEitherBit(mode, HasFlags(link.status, ZORFmFRTCStatus_IsGhost), Ghost, UnGhost);

  // The source only matters for the modes Creation and Synchro.
  if (!HasAny(link.requested, Creation | Synchro)) {
    const bool mayKeepResult = isCompatible && isOptimized && link.frtc;
    return mayKeepResult && Failed(ReadResultBits(link, link.frtc, mode)) ? E_FAIL : S_OK;
  }
  ZORBoolean isImport = FALSE, withoutInput = FALSE, linkedOutside = FALSE;
  TrevalonImportServices::IsAnImport(link.specification, isImport, withoutInput, linkedOutside);
  return isImport ? ReadImportBits(link, isCompatible, mode) : S_OK;
}

// ---- The quality

// Chooses the quality of the link. With sp_IN, each change of the result builds the contribution again.
ZORAttrInOut QualityFor(unsigned int mode, unsigned int requested) {
  if (!HasAny(requested, Creation | Synchro)) {
    // A specification that is both hidden and switched off keeps its neutral link when only one of these
    // states ends.
    const unsigned int remaining = HasFlags(requested, UnGhost)    ? Deactivate
                                   : HasFlags(requested, Activate) ? Ghost
                                                                   : 0;
    return HasAny(requested, Deactivate | Ghost | NoImport) || HasAny(mode, remaining) ? sp_NEUTRAL : sp_IN;
  }
  // What gives no shape at the moment needs no build.
  if (HasAny(mode, Deactivate | Ghost | NoImport | SourceDeactivated | NoScopeBody)) return sp_NEUTRAL;
  const bool mustRebuild = !HasFlags(requested, Creation) && HasFlags(mode, ForceNewResult);
  const bool canKeep = HasFlags(mode, SameResult) || (HasFlags(mode, NewResult) && !mustRebuild);
  return HasFlags(mode, OptimResult) && canKeep && Switches::OptimLinkContributionToImportFRTCForDebug()
             ? sp_NEUTRAL
             : sp_IN;
}

// ---- The swap

struct Propagation {
  unsigned int swapMode = ZORFmSwapQualityAttributeMode_ForceFeatureNotUpToDate;
  bool touches = false;  // asks to mark the contribution, even if its link stays as it is
};

// With these bits, a swap mode that marks the contribution does so even if its link has the wanted
// quality already.
constexpr unsigned int PropagateAlways =
    ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_NEUTRAL |
    ZORFmSwapQualityAttributeMode_ForcePropagateNotUpToDateStatusEvenIfNoChange_sp_IN;

// Finds out when the contribution is marked for the update. `touches` asks for that if the result is new, or
// if `infos` demands it. Otherwise `swapMode` has the contribution marked when its link becomes neutral,
// unless the result is known to be the same.
HRESULT ReadPropagation(const Link& link, unsigned int mode, Propagation& propagation) {
  propagation.touches = link.infos && link.infos->forcePropagation;
  ZORBoolean isCompatible = FALSE;
  const HRESULT tested = Links::IsElementCompatibleWithOptimResult(link.specification, isCompatible);
  if (tested != S_OK) return tested;
  const unsigned int result = HasFlags(link.requested, OptimResult) ? link.requested : mode;
  if (!HasFlags(result, OptimResult)) return S_OK;
  if (isCompatible || HasFlags(result, SameResult)) {
    propagation.swapMode = ZORFmSwapQualityAttributeMode_Default;
  }
  if (HasFlags(result, NewResult)) propagation.touches = true;
  return S_OK;
}

// Whether optimised links are allowed. The combining shape tells it, but flags may forbid or force them.
bool MayOptimize(unsigned int behavior) {
  const bool isAllowed = HasFlags(behavior, ZORFmCFSBehavior_Contribution_OptimLinkToFRTC) ||
                         !HasFlags(behavior, ZORFmCFSBehavior_Contribution_No_OptimLinkToFRTC);
  if (isAllowed) return Switches::OptimLinkContributionToFRTCForDebug();
  if (!TrevalonFlags::FM_FORCE_OPTIM_LINK_CONTRIBUTION_TO_FRTC()) return false;
  ZORTrace(ZORTraceKind::Warning,
           "*** FORCE Optim Link Contribution To FRTC (runtime variable "
           "FM_FORCE_OPTIM_LINK_CONTRIBUTION_TO_FRTC=1) *** ");
  return true;
}

HRESULT SetOptimizedBit(ZORBaseUnknown* specification, bool isOptimized) {
  return InternalStatus::ForceInternalStatusBit(specification, status_bit::WithOptimizedLink, isOptimized);
}

// Marks the contribution for the update if `propagation` demands it, or during an upgrade.
HRESULT TouchIfNecessary(const Link& link, const Propagation& propagation) {
  ZORBoolean isUpgrading = HasFlags(link.requested, Upgrade);
  if (!isUpgrading && Failed(TrevalonAlgoConfigInternalServices::IsStartedUpgradeAlgorithmConfiguration(
                          link.specification, isUpgrading, nullptr))) {
    return E_FAIL;
  }
  return isUpgrading || propagation.touches ? Links::TouchContribution(link.contribution) : S_OK;
}

// The third step: gives the link the chosen quality, or sp_IN where optimised links aren't allowed. Marks the
// contribution where it would miss a change.
HRESULT SwapLink(const Link& link, ZORBaseUnknown* cfs, unsigned int mode, ZORAttrInOut quality) {
  const ZORISpecAttrAccess_var access(link.contribution);
  const ZORISpecAttrKey_var key = KeyNamed(access, "_FunctionalSpecification");
  if (!key) return E_FAIL;
  const auto swap = [&](ZORAttrInOut wanted, unsigned int swapMode) {
    const bool returnsToNormal = wanted == sp_IN && access->GetQuality(key) == sp_NEUTRAL;
    const HRESULT code = Attributes::SwapQualityAttribute(link.contribution, key, wanted, swapMode);
    // Over the normal link, the contribution hears only of later changes. It may have missed earlier ones.
    return returnsToNormal && Succeeded(code) ? Links::TouchContribution(link.contribution) : code;
  };
  if (HasFlags(mode | link.requested, NoOptim)) {
    return Failed(swap(sp_IN, 0)) ? E_FAIL : SetOptimizedBit(link.specification, false);
  }

  unsigned int behavior = 0;
  // Without combining shape, the link stays as it is.
  if (Failed(TrevalonCFSServices::GetCFSBehavior(cfs ? cfs : link.specification, behavior))) return S_FALSE;
  ZORBoolean isOptimized = FALSE;
  Propagation propagation;
  if (Failed(Links::HasOptimizedLinkContributionToFRTC(link.specification, isOptimized)) ||
      Failed(ReadPropagation(link, mode, propagation))) {
    return E_FAIL;
  }

  if (!MayOptimize(behavior)) {
    if (Failed(TouchIfNecessary(link, propagation))) return E_FAIL;
    return Failed(swap(sp_IN, propagation.swapMode | PropagateAlways))
               ? E_FAIL
               : SetOptimizedBit(link.specification, false);
  }

  // Without its application the specification may have no description: then it gets the normal link.
  const ZORIFunctionalSpecificationDescription_var description(link.specification);
  ZORBoolean isAuthorized = FALSE;
  if (description && Failed(description->AuthorizeOptimLinkContributionToFRTC(
                         link.status, quality, mode, link.requested, isAuthorized))) {
    return E_FAIL;
  }
  if (!isAuthorized && !isOptimized) return S_FALSE;
  if (Failed(TouchIfNecessary(link, propagation))) return E_FAIL;
  if (!isAuthorized) return swap(sp_IN, propagation.swapMode | PropagateAlways);
  if (Failed(swap(quality, propagation.swapMode))) return E_FAIL;
  return isOptimized ? S_OK : SetOptimizedBit(link.specification, true);
}

}  // namespace

HRESULT TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
    ZORBaseUnknown* specification, const unsigned int& status, ZORBaseUnknown* cfs,
    ZORBaseUnknown* contribution, ZORBaseUnknown* element, ZORBaseUnknown* frtc, const unsigned int& mode,
    const ZORFmIsFRTCInfos* infos) {
  if (!specification || !contribution) return ArgumentError();
  ZORBoolean isAggregated = FALSE;
  if (Failed(Basic::IsAggregated(specification, isAggregated))) return E_FAIL;
  // While the specification has no father, the link stays as it is.
  if (!isAggregated) return S_FALSE;

  const Link link{specification, status, contribution, element, frtc, mode, infos};
  unsigned int situation = 0;
  if (Failed(ReadSituation(link, situation))) return E_FAIL;
  return SwapLink(link, cfs, situation, QualityFor(situation, mode));
}

HRESULT TrevalonContributionOptimLinkServices::OptimizeAllLinkContributionToFRTCs(
    ZORBaseUnknown* specification, ZORBaseUnknown* element, const unsigned int& mode) {
  if (!specification) return ArgumentError();
  const ZORICFS_var cfs = CombiningShapeOf(element ? element : specification);
  if (!cfs) return E_FAIL;
  std::vector<BroughtResult> brought;
  if (Failed(ReadContributions(specification, ZORFmSearch_Std, brought))) return E_FAIL;
  if (brought.empty()) return S_OK;
  unsigned int status = 0;
  if (Failed(
          Specifications::GetFuncSpecStatus(specification, status, ZORFmFuncSpecStatusSearchMode_Default))) {
    return E_FAIL;
  }
  bool all = true, changed = false;
  for (const auto& [contribution, owner, frtc] : brought) {
    const HRESULT code =
        OptimizeLinkContributionToFRTC(specification, status, cfs, contribution, owner, frtc, mode, nullptr);
    if (Failed(code)) all = false;
    if (code != S_FALSE) changed = true;
  }
  if (!all) return E_FAIL;
  return changed ? S_OK : S_FALSE;
}

HRESULT TrevalonContributionOptimLinkServices::TouchContribution(ZORBaseUnknown* contribution) {
  if (!contribution) return ArgumentError();
  return ZORIContribution_var(contribution) ? Basic::SwapNotUpToDate(contribution) : E_FAIL;
}

// Whether the element can keep its result without a rebuild. Imports with a link can, and so can the pieces
// of any import, but not its dress-ups.
HRESULT TrevalonContributionOptimLinkServices::IsElementCompatibleWithOptimResult(ZORBaseUnknown* element,
                                                                                  ZORBoolean& compatible) {
  compatible = FALSE;
  if (!element) return ArgumentError();
  if (!Switches::OptimLinkContributionToFRTCForDebug() ||
      !Switches::OptimLinkContributionToImportFRTCForDebug()) {
    return S_FALSE;
  }
  if (Failed(TrevalonElementaryImportServices::IsAElementaryImport(element, compatible))) return E_FAIL;
  ZORBoolean isDressup = FALSE;
  if (compatible) return S_OK;
  if (Failed(TrevalonImportDressupServices::IsAImportDressupEFS(element, isDressup))) return E_FAIL;
  compatible = !isDressup && TrevalonImportServices::IsAFunctionalImport(element);
  return S_OK;
}

HRESULT TrevalonContributionOptimLinkServices::HasOptimizedLinkContributionToFRTC(
    ZORBaseUnknown* specification, ZORBoolean& optimized) {
  optimized = FALSE;
  if (!specification) return ArgumentError();
  return InternalStatus::ReadInternalStatusBit(specification, status_bit::WithOptimizedLink, optimized);
}

HRESULT TrevalonContributionOptimLinkServices::HasOptimizedLinkContributionToFRTC(
    ZORBaseUnknown* specification, ZORBaseUnknown* contribution, ZORBoolean& optimized, ZORAttrInOut quality,
    ZORBoolean& match) {
  optimized = match = FALSE;
  if (!specification) return ArgumentError();
  if (Failed(HasOptimizedLinkContributionToFRTC(specification, optimized))) return E_FAIL;
  // For an elementary specification, the status bit may be set on the specification that owns it.
  if (!optimized) {
    const ZORIElementaryFunctionalSpecification_var efs(specification);
    ZORIFunctionalSpecification_var owner;
    if (!efs) return S_FALSE;
    if (Failed(Specifications::GetFunctionalSpecification(efs, &owner.Receive())) || !owner) return E_FAIL;
    return HasOptimizedLinkContributionToFRTC(owner, contribution, optimized, quality, match);
  }

  ZORListValZORISpecObject_var contributions;
  if (contribution) {
    contributions.Append(contribution);
  } else if (Failed(TrevalonContributionServices::GetAllContributions(specification, contributions,
                                                                      ZORFmSearch_Std))) {
    return E_FAIL;
  }
  int matching = 0;
  for (const ZORISpecObject_var& each : contributions) {
    const ZORISpecAttrKey_var key = KeyNamed(ZORISpecAttrAccess_var(each), "_FunctionalSpecification");
    ZORBoolean hasQuality = FALSE;
    if (!key || Failed(Attributes::IsValidQualityAttribute(each, key, quality, hasQuality))) return E_FAIL;
    if (hasQuality) ++matching;
  }
  if (!contributions.Size()) return E_FAIL;
  if (contribution) {
    match = matching == 1;
    return S_OK;
  }
  // Without `contribution`, callers may ask only for sp_NEUTRAL: for sp_IN, this answer would be wrong.
  if (matching != 0 && matching != contributions.Size()) return S_FALSE;
  match = quality == (matching ? sp_NEUTRAL : sp_IN);
  return S_OK;
}

HRESULT TrevalonContributionOptimLinkServices::HasAllOptimizedLinkContributionToFRTC(ZORBaseUnknown* element,
                                                                                     ZORBoolean& optimized,
                                                                                     ZORAttrInOut quality,
                                                                                     ZORBoolean& match) {
  optimized = match = FALSE;
  if (!element) return ArgumentError();
  const bool isCFE = Says(&TrevalonCFEInternalServices::IsACFE, element, ZORFmResultType_Any);
  ZORListValZORISpecObject_var contributions;
  const HRESULT listed =
      isCFE ? TrevalonContributionServices::GetContributionList(element, contributions, nullptr,
                                                                ZORFmSearch_Std)
            : TrevalonContributionServices::GetAllContributions(element, contributions, ZORFmSearch_Std);
  if (Failed(listed)) return E_FAIL;
  if (!contributions.Size()) return S_FALSE;

  ZORBoolean allOptimized = TRUE, allMatch = TRUE;
  const HRESULT asked = ForEach(contributions, [&](ZORISpecObject& contribution) {
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var efs;
    Specifications::GetFunctionalSpecification(&contribution, &specification.Receive(), &efs.Receive());
    const ZORBaseUnknown_var owner = efs ? ZORBaseUnknown_var(efs) : ZORBaseUnknown_var(specification);
    ZORBoolean isOptimized = FALSE, matches = FALSE;
    if (!owner) return E_FAIL;
    const HRESULT code =
        HasOptimizedLinkContributionToFRTC(owner, &contribution, isOptimized, quality, matches);
    if (!isOptimized) allOptimized = FALSE;
    if (!matches) allMatch = FALSE;
    return code;
  });
  if (Failed(asked)) return E_FAIL;
  optimized = allOptimized;
  match = allMatch;
  return S_OK;
}
