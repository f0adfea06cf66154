// Brings the results to connect of a specification in line with the combining-shape elements (CFE) inside it.
#include <array>

#include "ArgumentError.h"
#include "Features.h"
#include "Flags.h"
#include "OutError.h"
#include "OwnedList.h"
#include "Says.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportAttributesServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonListServices.h"
#include "TrevalonOmxAnyBasicServices.h"
#include "TrevalonSynchronizableFuncSpecServices.h"
#include "ZORAllShown.h"
#include "ZORBaseUnknown_WR.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORFmIsSyncFuncSpecData.h"
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORICFE.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecObject.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfErrUpdate.h"
#include "ZOROmxAny.h"

namespace {

constexpr const char* InternalResult = "I";  // the key for the result of an element inside
constexpr unsigned int InsideModes =
    ZORFmManageContribution_InternalFunctionalElement | ZORFmManageContribution_InInternalCFE;

// Hands the error to a caller who asked for errors.
HRESULT FailWith(ZORError* raised, ZORError** error) {
  if (raised) TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, raised, error);
  return E_FAIL;
}

bool IsUpdateOrImportTraced() { return IsTraced("Update") || IsTraced("Import"); }

bool IsUpToDate(ZORBaseUnknown* feature) { return Says(&TrevalonBasicServices::IsUpToDate, feature); }

// Traces what is out of date after a contribution was linked anew, and whether it was so before. This is for
// whoever looks for the reason of an update.
class TouchedTrace {
 public:
  TouchedTrace(ZORBaseUnknown* cfe, ZORBaseUnknown* specification, ZORBaseUnknown* contribution)
      : m_traced{{{" Internal CFE ", cfe}, {" Import ", specification}, {" Contribution ", contribution}}} {
    if (!IsUpdateOrImportTraced()) return;
    for (Traced& each : m_traced) each.wasUpToDate = ::IsUpToDate(each.feature);
  }
  void End() const {
    if (!IsUpdateOrImportTraced()) return;
    for (const Traced& each : m_traced) {
      if (::IsUpToDate(each.feature)) continue;
      const ZORUnicodeString of = each.feature == m_traced[0].feature
                                      ? " of Import " + Dump(m_traced[1].feature)
                                      : ZORUnicodeString();
      ZORTrace(ZORTraceKind::Information,
               ZORUnicodeString("   --- ") + each.name +
                   (each.wasUpToDate ? "Swap Not UpToDate" : "Already Not UpToDate") +
                   " after OptimizeLinkContributionToFRTC :  " + Dump(each.feature) + of);
    }
  }

 private:
  struct Traced {
    const char* name;
    ZORBaseUnknown* feature;
    bool wasUpToDate = false;
  };
  std::array<Traced, 3> m_traced;
};

// Gives the result of the element to the result to connect. When the element has none, the result to connect
// loses its shape.
HRESULT TakeResult(ZORBaseUnknown* frtc, ZORBaseUnknown* cfe, const ZORISpecObject_var& result,
                   ZORSoftwareConfiguration* configuration, const ZORUnicodeString& operand,
                   ZORError** error) {
  if (result) {
    ZORMfErrUpdate* raised = nullptr;
    const HRESULT taken = TrevalonGNServices::UpdateScopeAndNodes(frtc, result, configuration, raised, 0);
    return Failed(taken) ? FailWith(raised, error) : taken;
  }
  const HRESULT deleted = TrevalonGNServices::DeleteScope(frtc);
  Trace("Import", [&] {
    return "==> <" + operand + "> " + (deleted == S_OK ? "Delete" : "Already Deleted") +
           " GN scope associated to " + Dump(frtc) + " (Internal CFE " + Dump(cfe) + ") ";
  });
  return deleted;
}

HRESULT IsAnImportSpecification(ZORBaseUnknown* specification, ZORBoolean& isImport) {
  return TrevalonFunctionalSpecificationInternalServices::IsAFunctionalSpecification(specification, isImport,
                                                                                     ZORFmResultType_Import);
}

}  // namespace

// ---- The whole specification

HRESULT TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveInternalCFEsAndFRTCsAndManageResult(
    ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration, ZORFmIsSyncFuncSpecData& data) {
  if (!specification || !configuration) return ArgumentError();
  if (!data.withInternalCFE || Failed(CreateOrRetrieveInternalCFEs(specification, configuration, data)) ||
      Failed(TrevalonGeometryServices::CleanCurrentVGXCCPTransaction())) {
    return E_FAIL;
  }
  // The contributions inside come first, then the results of the elements, and those of the specification
  // last.
  unsigned int mode = InsideModes | ZORFmManageContribution_WithoutComputeOperandsToConnect |
                      (data.manageContributionMode & ZORFmManageContribution_NoOptimLinkContribution);
  Features cfes;
  if (data.internalCFEs)
    TrevalonListServices::AppendInList(&*data.internalCFEs, &cfes, ZORFmListMode_Unknown);
  if (Failed(TrevalonContributionServices::ManageAllContributions(specification, specification, nullptr, mode,
                                                                  &cfes, nullptr, data.targetCFS))) {
    return E_FAIL;
  }
  mode |= ZORFmManageContribution_WithUpdate;
  ZORError* raised = nullptr;
  HRESULT code = TrevalonCFEServices::ManageAllInternalCFEsResult(specification, mode, &cfes, &raised);
  if (Succeeded(code))
    code = CreateOrRetrieveFRTCsAndManageResult(specification, configuration, data, &raised);
  return raised ? ZORMbiErrorServices::ReturnError(__FILE__, __LINE__, raised) : code;
}

// Gives the specification a result to connect for each element inside, with the shape of this element.
HRESULT TrevalonSynchronizableFuncSpecServices::CreateOrRetrieveFRTCsAndManageResult(
    ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration,
    const ZORFmIsSyncFuncSpecData& data, ZORError** error) {
  Empty(error);
  if (!specification || !configuration) return ArgumentError();
  if (!data.withInternalCFE) return E_FAIL;
  if (!data.internalCFEs) return S_FALSE;

  int managedCount = 0;
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORUnicodeString operands;
  for (const ZORBaseUnknown_WR& reference : *data.internalCFEs) {
    ZORBaseUnknown* const cfe = reference.Get();
    const ZORUnicodeString operand = cfe ? TrevalonCFEServices::GetCFEOperandName(cfe) : "";
    ZORBaseUnknown_var frtc;
    if (operand.IsEmpty() || Failed(CreateOrRetrieveFRTC(specification, operand, data, &frtc.Receive())) ||
        !frtc) {
      continue;
    }
    frtcs.Append(frtc);
    operands.Append(operand);
    ZORError* raised = nullptr;
    if (Succeeded(ManageFRTCResult(specification, frtc, cfe, configuration, operand, data, &raised))) {
      ++managedCount;
    } else if (raised) {
      return FailWith(raised, error);
    }
  }
  // The specification stores its results only when it has got all of them.
  ZORBoolean isImport = FALSE;
  if (!managedCount || managedCount != data.internalCFEs->Size() ||
      Failed(IsAnImportSpecification(specification, isImport))) {
    return E_FAIL;
  }
  return isImport ? TrevalonImportServices::InitFRTCAttributesFuncSpecImport(
                        specification, configuration, nullptr, nullptr, frtcs, operands)
                  : InitFRTCAttributes(specification, frtcs, operands);
}

// Brings the elements inside in line, then the results to connect, which must all exist already.
HRESULT TrevalonSynchronizableFuncSpecServices::SynchronizeInternalCFEsAndFRTCsAndManageResult(
    ZORBaseUnknown* specification, ZORSoftwareConfiguration* configuration, ZORFmIsSyncFuncSpecData& data,
    ZORError** error) {
  Empty(error);
  if (!specification || !configuration) return ArgumentError();
  if (IsUpdateOrImportTraced()) {
    ZORTrace(ZORTraceKind::Information,
             " >>> Start Synchronize InternalCFEs And FRTCs And ManageResult : " + Dump(specification));
  }
  const unsigned int askedMode = data.manageContributionMode;
  // WithUpdate wins over WithBuild.
  const unsigned int resultMode = HasFlags(askedMode, ZORFmManageContribution_WithUpdate)
                                      ? ZORFmManageContribution_WithUpdate
                                      : askedMode & ZORFmManageContribution_WithBuild;
  const unsigned int mode = InsideModes | ZORFmManageContribution_Basic | resultMode |
                            (askedMode & ZORFmManageContribution_EvaluateInternalFRTCResult);
  ZORError* raised = nullptr;
  HRESULT code = TrevalonContributionServices::ManageAllContributions(
      specification, specification, nullptr, mode, nullptr, nullptr, data.targetCFS, FALSE, &raised);
  code = Failed(code) ? E_FAIL : SynchronizeFRTCs(specification, configuration, data, &raised);
  if (IsUpdateOrImportTraced()) {
    const ZORUnicodeString end =
        " <<< End Synchronize InternalCFEs And FRTCs And ManageResult : " + Dump(specification);
    if (Succeeded(code)) {
      ZORTrace(ZORTraceKind::Information, end);
    } else {
      ZORTrace(ZORTraceKind::Error,
               end + (raised ? " With Error : " + raised->GetNLSMessage() : ZORUnicodeString(" With Error")));
    }
  }
  if (Failed(code)) FailWith(raised, error);
  return code;
}

HRESULT TrevalonSynchronizableFuncSpecServices::SynchronizeFRTCs(ZORBaseUnknown* specification,
                                                                 ZORSoftwareConfiguration* configuration,
                                                                 ZORFmIsSyncFuncSpecData& data,
                                                                 ZORError** error) {
  Empty(error);
  if (!specification || !configuration) return ArgumentError();
  OwnedList<Features> cfes;
  if (Failed(TrevalonCFEServices::GetListOfCFE(specification, cfes.Receive()))) return E_FAIL;
  if (!cfes.Size()) return S_FALSE;
  ZORError* raised = nullptr;
  const HRESULT updated = TrevalonCFEServices::ManageAllInternalCFEsResult(
      specification, ZORFmManageContribution_WithUpdate, cfes.Get(), &raised);
  if (Failed(updated) || Failed(ManageFRTCsResult(specification, *cfes, configuration, data, &raised))) {
    return FailWith(raised, error);
  }
  return updated;
}

HRESULT TrevalonSynchronizableFuncSpecServices::ManageFRTCsResult(ZORBaseUnknown* specification,
                                                                  const Features& cfes,
                                                                  ZORSoftwareConfiguration* configuration,
                                                                  const ZORFmIsSyncFuncSpecData& data,
                                                                  ZORError** error) {
  Empty(error);
  if (!specification || !configuration) return ArgumentError();
  if (!cfes.Size()) return S_FALSE;
  const ZORIFunctionalSpecificationDescription_var description(specification);
  if (!description) return E_FAIL;
  int managedCount = 0;
  for (const ZORBaseUnknown_var& cfe : cfes) {
    const ZORUnicodeString operand = cfe ? TrevalonCFEServices::GetCFEOperandName(cfe) : "";
    ZORBaseUnknown_var frtc;
    if (!operand.IsEmpty()) description->GetFunctionalResultToConnect(operand, &frtc.Receive());
    if (!frtc) continue;
    ZORError* raised = nullptr;
    if (Succeeded(ManageFRTCResult(specification, frtc, cfe, configuration, operand, data, &raised))) {
      ++managedCount;
    } else if (raised) {
      return FailWith(raised, error);
    }
  }
  return managedCount == cfes.Size() ? S_OK : E_FAIL;
}

// ---- One result to connect

// Copies the shape of the element inside into the result to connect, unless this result is known to have the
// shape already. Then decides anew how the contribution is linked to the result.
HRESULT TrevalonSynchronizableFuncSpecServices::ManageFRTCResult(ZORBaseUnknown* specification,
                                                                 ZORBaseUnknown* frtc, ZORBaseUnknown* cfe,
                                                                 ZORSoftwareConfiguration* configuration,
                                                                 const ZORUnicodeString& operand,
                                                                 const ZORFmIsSyncFuncSpecData& data,
                                                                 ZORError** error) {
  Empty(error);
  if (!specification || !frtc || !cfe || !configuration) return ArgumentError();
  const ZORISpecObject_var result = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  const auto subject = [&] {
    return " ManageResult Import basic FRTC [ " + operand + " ] " + Dump(frtc) +
           (result ? "From CFE ResultOut " + Dump(result) : ZORUnicodeString("From Empty CFE "));
  };
  const auto cfeState = [&] {
    return ZORUnicodeString(IsUpToDate(cfe) ? " (Internal CFE <Updated>) " : " (Internal CFE <NotUpdated>) ");
  };
  Trace("Import", [&] { return " --- Start" + subject() + cfeState(); });
  // This build also takes in what the designer has hidden. It doesn't change what the result to connect
  // remembers of its source, as that belongs to the result that the designer sees.
  if (ZORAllShown::IsBuilding()) return TakeResult(frtc, cfe, result, configuration, operand, error);

  ZORBoolean same = FALSE;
  const HRESULT compared =
      IsSynchronizedFRTCResultInfos(specification, frtc, result, cfe, operand, InternalResult, same);
  const HRESULT taken =
      Succeeded(compared) && same ? S_FALSE : TakeResult(frtc, cfe, result, configuration, operand, error);
  ZORBaseUnknown_var contribution;
  const HRESULT linked =
      SynchronizeOptimLinkContribution(specification, frtc, cfe, result, data, &contribution.Receive());
  // The removal of a shape doesn't put the contribution out of date by itself, so this is done here.
  if (taken == S_OK && contribution && !Says(&TrevalonGNServices::HasAScope, frtc)) {
    TrevalonContributionOptimLinkServices::TouchContribution(contribution);
  }
  const bool isManaged = Succeeded(taken) &&
                         Succeeded(SetFRTCResultInfos(specification, frtc, result, InternalResult)) &&
                         Succeeded(compared) && Succeeded(linked);
  Trace("Import", [&] {
    const ZORUnicodeString contributionText =
        isManaged && contribution ? " [Internal Contribution " + Dump(contribution) +
                                        (IsUpToDate(contribution) ? " <Updated> " : " <NotUpdated> ") + "] "
                                  : ZORUnicodeString();
    return (isManaged ? " --- End" : " --- End WithError") + subject() + contributionText + cfeState();
  });
  return isManaged ? S_OK : E_FAIL;
}

// Decides anew which link the contribution has to the result to connect. With a normal link, each change of
// the result rebuilds the contribution; with an optimised one, the library decides which changes do.
HRESULT TrevalonSynchronizableFuncSpecServices::SynchronizeOptimLinkContribution(
    ZORBaseUnknown* specification, ZORBaseUnknown* frtc, ZORBaseUnknown* cfe, ZORBaseUnknown* result,
    const ZORFmIsSyncFuncSpecData& data, ZORBaseUnknown** contribution) {
  if (contribution) *contribution = nullptr;
  if (!specification || !frtc || !cfe) return ArgumentError();
  ZORBoolean aggregated = FALSE;
  if (Failed(TrevalonBasicServices::IsAggregated(specification, aggregated))) return E_FAIL;
  // A specification that stands nowhere yet has no contributions.
  if (!aggregated) return S_FALSE;

  const ZORIFunctionalResultToConnect_var asResult(frtc);
  const ZORICFE_var element(cfe);
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var owner;
  if (!asResult || !element || Failed(element->IsInternalCFE(isInternal, &owner.Receive()))) return E_FAIL;
  ZORIContribution_var ownContribution;
  if (!isInternal || !owner || Failed(asResult->GetContribution(&ownContribution.Receive())) ||
      !ownContribution)
    return S_FALSE;

  // Fails when the result to connect hasn't taken over the result of the element yet.
  ZORBoolean hasScope = FALSE;
  unsigned int status = 0;
  if (Failed(TrevalonGNServices::HasAScope(frtc, hasScope))) return E_FAIL;
  if (hasScope && !result) return E_FAIL;
  if (!hasScope && result && (Failed(TrevalonGNServices::HasAScope(result, hasScope)) || hasScope))
    return E_FAIL;
  if (Failed(TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(
          specification, status, ZORFmFuncSpecStatusSearchMode_Default))) {
    return E_FAIL;
  }
  const TouchedTrace touched(cfe, specification, ownContribution);
  const HRESULT code = TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
      specification, status, data.targetCFS, ownContribution, nullptr, frtc,
      ZORFmOptimizeLinkContributionToFRTCMode_Synchro, nullptr);
  if (Failed(code)) return code;
  touched.End();
  if (contribution) *contribution = ZORBaseUnknown_var(ownContribution).Detach();
  return code;
}

// ---- What a result to connect remembers of its source

HRESULT TrevalonSynchronizableFuncSpecServices::IsSynchronizedFRTCResultInfos(
    ZORBaseUnknown* specification, ZORBaseUnknown* frtc, ZORBaseUnknown* source, ZORBaseUnknown* cfe,
    const ZORUnicodeString& operand, const ZORUnicodeString& key, ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!specification || !frtc || operand.IsEmpty() || key.IsEmpty()) return ArgumentError();
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var owner;
  if (cfe && Failed(TrevalonCFEServices::IsInternalCFE(cfe, isInternal, &owner.Receive()))) return E_FAIL;
  if (isInternal) {
    ZORBoolean optimized = FALSE, unread = FALSE;
    if (!owner || !owner->IsEqual(specification) ||
        Failed(TrevalonContributionOptimLinkServices::HasAllOptimizedLinkContributionToFRTC(
            cfe, optimized, sp_NEUTRAL, unread))) {
      return E_FAIL;
    }
    if (!optimized) return S_FALSE;
  }

  ZOROmxAny present, stored, former;
  if (Failed(TrevalonGNServices::CreateOrModifyScopeInfo(source, key, present)) ||
      Failed(TrevalonImportAttributesServices::GetFRTCResultInfos(frtc, stored)) ||
      Failed(TrevalonOmxAnyBasicServices::GetOmxAny(key, stored, former))) {
    return E_FAIL;
  }
  return Failed(TrevalonOmxAnyBasicServices::IsSameOmxAny(present, former, synchronized)) ? E_FAIL : S_OK;
}

HRESULT TrevalonSynchronizableFuncSpecServices::SetFRTCResultInfos(ZORBaseUnknown* specification,
                                                                   ZORBaseUnknown* frtc,
                                                                   ZORBaseUnknown* source,
                                                                   const ZORUnicodeString& key) {
  if (!specification || !frtc || key.IsEmpty()) return ArgumentError();
  ZOROmxAny info, list(ZOROmxAny::List, ZOROmxAny::AnyElements);
  if (Failed(TrevalonGNServices::CreateOrModifyScopeInfo(source, key, info))) return E_FAIL;
  list.Append(info);
  return TrevalonImportAttributesServices::SetFRTCResultInfos(frtc, list);
}

HRESULT TrevalonSynchronizableFuncSpecServices::RazFRTCResultInfos(ZORBaseUnknown* specification,
                                                                   ZORBaseUnknown* frtc) {
  if (!specification || !frtc) return ArgumentError();
  return TrevalonImportAttributesServices::RazFRTCResultInfos(frtc);
}

// Tells in `infos` whether the element inside the specification for the operand of `frtc` still has the
// result that `frtc` was copied from (SameResult). If that isn't certain, the result counts as new
// (NewResult). S_FALSE when there is no such element, or when `frtc` is no result to connect.
HRESULT TrevalonSynchronizableFuncSpecServices::GetOptimResultInfoOnFRTC(ZORBaseUnknown* specification,
                                                                         ZORBaseUnknown* contribution,
                                                                         ZORBaseUnknown* frtc,
                                                                         unsigned int& infos) {
  infos = 0;
  if (!specification || !contribution) return ArgumentError();
  const ZORIFunctionalResultToConnect_var result(frtc);
  if (!result) return S_FALSE;
  ZORUnicodeString operand;
  if (Failed(result->GetBucketName(operand))) return E_FAIL;
  if (operand.IsEmpty() || !ZORIFunctionalSpecification_var(specification)) return S_FALSE;
  ZORBoolean withInternal = FALSE;
  if (!ZORIContribution_var(contribution) ||
      Failed(TrevalonCFEServices::WithInternalCFE(specification, withInternal))) {
    return E_FAIL;
  }
  if (!withInternal) return S_FALSE;
  ZORISpecObject_var cfe;
  if (Failed(TrevalonCFEServices::GetCFEByName(specification, operand, &cfe.Receive()))) return E_FAIL;
  if (!cfe) return S_FALSE;

  const ZORISpecObject_var source = TrevalonBasicServices::GetResultOut(cfe, TRUE);
  ZORBoolean same = FALSE;
  const auto compare = [&](ZORBaseUnknown* element) {
    return TrevalonImportServices::IsSynchronizedFRTCResultInfos(specification, frtc, source, element,
                                                                 operand, same);
  };
  // With `cfe`, the comparison also asks all contributions to this element: there may be thousands, and each
  // of them comes here. So the first comparison is made without `cfe`. The second follows only when the first
  // finds the same result.
  if (Failed(compare(nullptr)) || (same && Failed(compare(cfe)))) return E_FAIL;
  infos = ZORFmOptimizeLinkContributionToFRTCMode_OptimResult |
          (same ? ZORFmOptimizeLinkContributionToFRTCMode_SameResult
                : ZORFmOptimizeLinkContributionToFRTCMode_NewResult);
  return S_OK;
}
