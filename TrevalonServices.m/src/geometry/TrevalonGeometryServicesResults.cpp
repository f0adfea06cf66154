// Rebuilds the results of functional elements, copies them to imports, and moves them.
#include "ArgumentError.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "SpecificationsIn.h"
#include "TopicTrace.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonGNServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonServices.h"
#include "ZORBody.h"
#include "ZORFmManageContribution.h"
#include "ZORFmManageInternalResultForImportInfo.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORFmSearch.h"
#include "ZORFmSearchBody.h"
#include "ZORFmToolUsedByBooleanType.h"
#include "ZORICFE.h"
#include "ZORIContribution.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIGeometricalElement.h"
#include "ZORMathTransformation.h"
#include "ZORMbiErrorServices.h"
#include "ZORMfBRepServices.h"
#include "ZORVGXTransaction.h"

using Geometry = TrevalonGeometryServices;

// --- Build and update ---

namespace {

template <class MakeText>
void TraceBuildOrUpdate(MakeText&& makeText) {
  if (IsTraced("Build") || IsTraced("Update")) {
    ZORTrace(ZORTraceKind::Information, makeText());
  }
}

// As long as this object lives, what a build changes is no part of a multiple copy and paste that is under
// way.
class FrozenCopyPaste {
 public:
  FrozenCopyPaste() {
    constexpr int multiCopyPaste = 0x100;
    if (!ZORVGXTransaction::UsesTransactions() || !ZORVGXTransaction::IsActive(multiCopyPaste)) return;
    m_transaction = ZORVGXTransaction::SearchCurrent(multiCopyPaste);
    Freeze(true);
  }
  ~FrozenCopyPaste() { Freeze(false); }
  FrozenCopyPaste(const FrozenCopyPaste&) = delete;
  FrozenCopyPaste& operator=(const FrozenCopyPaste&) = delete;

 private:
  void Freeze(bool freeze) {
    if (!m_transaction) return;
    m_transaction->ChangeTemporaryFreezeMode(freeze);
    TraceBuildOrUpdate([&] {
      return ZORUnicodeString(" --- VGX MultiCopyPasteTransaction --- ChangeTemporaryFreezeMode ") +
             (freeze ? "(TRUE)" : "(FALSE)");
    });
  }

  ZORVGXTransaction* m_transaction = nullptr;
};

// Decides anew how the contribution is linked to its result. Marks the contribution as out of date, even if
// the link stays as it was.
HRESULT MarkContribution(ZORISpecObject& contribution, unsigned int mode) {
  ZORISpecObject_var frtc, owner;
  unsigned int status = 0;
  TrevalonFRTCServices::GetFunctionalResultToConnect(&contribution, &frtc.Receive(), status, FALSE,
                                                     &owner.Receive());
  unsigned int link = ZORFmOptimizeLinkContributionToFRTCMode_Creation |
                      ZORFmOptimizeLinkContributionToFRTCMode_ForceNewResult;
  if (HasFlags(mode, ZORFmManageContribution_NoOptimLinkContribution)) {
    link |= ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution;
  }
  TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(owner, status, nullptr, &contribution,
                                                                        nullptr, frtc, link, nullptr);
  return TrevalonBasicServices::SwapNotUpToDate(&contribution);
}

// Marks the feature as out of date. For an element (CFE) that lies in a specification, the element's
// contributions are marked instead. E_FAIL for an element of a body's combining shape.
HRESULT MarkNotUpToDate(ZORBaseUnknown* element, unsigned int mode) {
  if (!ZORICFE_var(element)) return TrevalonBasicServices::SwapNotUpToDate(element);
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var owner;
  ZORListValZORISpecObject_var contributions;
  if (Failed(TrevalonCFEServices::IsInternalCFE(element, isInternal, &owner.Receive())) || !owner ||
      Failed(TrevalonContributionServices::GetContributionList(element, contributions, nullptr,
                                                               ZORFmSearch_Std))) {
    return E_FAIL;
  }
  return ForEach(contributions,
                 [&](ZORISpecObject& contribution) { return MarkContribution(contribution, mode); });
}

bool IsUpToDate(ZORBaseUnknown* feature, HRESULT& tested) {
  ZORBoolean upToDate = FALSE;
  if (Succeeded(tested)) tested = TrevalonBasicServices::IsUpToDate(feature, upToDate);
  return upToDate;
}

// Builds the contribution of an import. When the contribution and its result are both up to date, nothing is
// built: S_FALSE.
HRESULT BuildWhenImportChanged(ZORBaseUnknown* contribution, ZORBaseUnknown* frtc, ZORError** error) {
  if (!ZORIContribution_var(contribution) || !ZORIFunctionalResultToConnect_var(frtc)) return E_FAIL;
  HRESULT tested = S_OK;
  const bool areUpToDate = IsUpToDate(contribution, tested) && IsUpToDate(frtc, tested);
  if (Failed(tested)) return E_FAIL;
  if (!areUpToDate) return TrevalonBasicServices::BuildWithoutError(contribution, error, TRUE);
  TraceBuildOrUpdate([&] {
    ZORUnicodeString operand;
    TrevalonServices::GetOperandName(contribution, operand);
    return " --- SHUNT Build Contribution [" + operand + "] " + Dump(contribution) +
           " associated with FRTC " + Dump(frtc) + " (ImportSynchroOptimResult activated)";
  });
  return S_FALSE;
}

HRESULT BuildOrUpdate(ZORBaseUnknown* element, unsigned int mode, ZORError** error, ZORBaseUnknown* frtc) {
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  if (HasFlags(mode, ZORFmManageContribution_SwapNotUpToDate) && Failed(MarkNotUpToDate(element, mode))) {
    return E_FAIL;
  }
  const FrozenCopyPaste frozen;
  if (HasFlags(mode, ZORFmManageContribution_WithUpdate)) {
    return TrevalonBasicServices::UpdateWithoutError(element, error, TRUE);
  }
  return HasFlags(mode, ZORFmManageContribution_ImportSynchroOptimResult)
             ? BuildWhenImportChanged(element, frtc, error)
             : TrevalonBasicServices::BuildWithoutError(element, error, TRUE);
}

}  // namespace

HRESULT TrevalonGeometryServices::ManageResult(ZORBaseUnknown* element, unsigned int mode, ZORError** error,
                                               ZORBaseUnknown* frtc) {
  if (error && *error) std::exchange(*error, nullptr)->Flush();
  if (!element) return ArgumentError();
  const bool builds =
      HasFlags(mode, ZORFmManageContribution_WithUpdate) || HasFlags(mode, ZORFmManageContribution_WithBuild);
  const HRESULT result = builds ? BuildOrUpdate(element, mode, error, frtc) : E_FAIL;
  // If the caller takes errors, FlushError lets a failure without an error count as success.
  if (!HasFlags(mode, ZORFmManageContribution_FlushError) || !error || *error) return result;
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  return S_OK;
}

// --- Results of imports ---

namespace {

struct CopyKind {
  unsigned int info;  // tells the caller what was done
  int mode;           // copy mode of CopyBodyResultOf
  const char* label;  // for the trace
};
// How a result is copied, for each option in the order of ZORFmImportOption.
constexpr CopyKind CopyKinds[] = {
    {ZORFmManageInternalResultForImportInfo_Associative, 1, "<Associative> "},
    {ZORFmManageInternalResultForImportInfo_NotAssociative, 3, "<NotAssociative> "},
    {ZORFmManageInternalResultForImportInfo_Synchro, 4, "<Synchro> "},
    {ZORFmManageInternalResultForImportInfo_Replace, 5, "<Replace> "},
    {ZORFmManageInternalResultForImportInfo_CopyAsSpec, 2, "<NotAssociative_CopyAsSpec> "},
    {ZORFmManageInternalResultForImportInfo_Force, 6, "<Force> "}};

// Tells the copy mode for a synchronisation: 1, as for a new result, when `frtc` has neither a result nor a
// bridge; else 4.
int SynchroModeOf(ZORBaseUnknown* frtc) {
  ZORBoolean hasBridge = FALSE, hasScope = FALSE;
  if (Failed(TrevalonGNServices::HasBridge(frtc, hasBridge))) return 0;
  if (!hasBridge) TrevalonGNServices::HasAScope(frtc, hasScope);
  return hasBridge || hasScope || TrevalonGNServices::OldBridgeAlreadyExistInGraph(frtc) ? 4 : 1;
}

bool HasValidBody(ZORBaseUnknown* source) {
  ZORBody_var body;
  TrevalonGNServices::GetBody(source, body);
  return body && Geometry::CheckValidBody(body, source, -1);
}

// Empties the result to connect. S_FALSE when it was empty already.
HRESULT EmptyResult(ZORBaseUnknown* frtc, ZORBaseUnknown* source, const ZORUnicodeString& name,
                    unsigned int& infos) {
  const HRESULT deleted = TrevalonGNServices::DeleteScope(frtc);
  const bool wasThere = deleted == S_OK;
  infos = ZORFmManageInternalResultForImportInfo_EmptyFRTC |
          (wasThere ? ZORFmManageInternalResultForImportInfo_DeleteScope
                    : ZORFmManageInternalResultForImportInfo_AlreadyDeletedScope);
  Trace("Import", [&] {
    return "==> <" + name + "> " +
           ZORUnicodeString(wasThere ? "Delete GN scope associated to "
                                     : "Already Deleted GN scope associated to ") +
           Dump(frtc) + " (source " + Dump(source) + " ) ";
  });
  return deleted;
}

// Copies the result of the source to the result to connect, as the option asks for.
HRESULT CopyResult(ZORBaseUnknown* frtc, ZORBaseUnknown* source, const ZORUnicodeString& name,
                   const ZORMathTransformation* transformation, ZORFmImportOption option,
                   ZORSoftwareConfiguration* configuration, unsigned int& infos) {
  if (option < 0 || option >= static_cast<int>(std::size(CopyKinds))) return E_FAIL;
  const CopyKind& copy = CopyKinds[option];
  infos = copy.info;
  const int mode = option == ZORFmImportOption_Synchro ? SynchroModeOf(frtc) : copy.mode;
  const ZORIGeometricalElement_var target(frtc);
  if (!target) return E_FAIL;
  infos |= ZORFmManageInternalResultForImportInfo_CopyBodyResultOf;
  if (transformation) infos |= ZORFmManageInternalResultForImportInfo_WithTransfo;
  const HRESULT copied = target->CopyBodyResultOf(
      source, transformation ? *transformation : ZORMathTransformation(), mode, configuration);
  Trace("Import", [&] {
    ZORUnicodeString copyInfos, sourceInfos;
    Geometry::StrDumpBodyInfos(frtc, copyInfos);
    Geometry::StrDumpBodyInfos(source, sourceInfos);
    return "==> <" + name + "> CopyBodyResultOf(..) " + ZORUnicodeString(copy.label) +
           "Create Scope/ZORBody " + copyInfos + " with Bridge associated to " + Dump(frtc) +
           " from source Scope/ZORBody " + sourceInfos + " associated to " + Dump(source);
  });
  return copied;
}

}  // namespace

HRESULT TrevalonGeometryServices::ManageInternalResultForImport(
    ZORBaseUnknown*, const ZORUnicodeString& name, ZORBaseUnknown* frtc, ZORBaseUnknown* source,
    int condition, ZORMathTransformation* transformation, const ZORFmImportOption& option,
    ZORSoftwareConfiguration* configuration, ZORBoolean withSource, unsigned int& infos) {
  infos = 0;
  if (!frtc || !configuration) return ArgumentError();
  // Where there is nothing to copy, the result is emptied.
  if (!source || !withSource || !condition || !HasValidBody(source)) {
    return EmptyResult(frtc, source, name, infos);
  }
  return ZORMbiErrorServices::ReturnError_Manage(
      __FILE__, __LINE__, CopyResult(frtc, source, name, transformation, option, configuration, infos));
}

HRESULT TrevalonGeometryServices::MoveGeom(ZORBaseUnknown* element,
                                           const ZORMathTransformation* transformation) {
  if (!element || !transformation) return ArgumentError();
  if (transformation->IsIdentity()) return S_FALSE;
  if (ZORIFunctionalSpecification_var(element)) {
    ZORListValZORISpecObject_var frtcs;
    if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(
            element, frtcs, nullptr, nullptr, nullptr, ZORFmManageContribution_All))) {
      return E_FAIL;
    }
    if (!frtcs.Size()) return S_FALSE;
    return ForEach(frtcs, [&](ZORISpecObject& frtc) { return MoveGeom(&frtc, transformation); });
  }
  if (!Says(&TrevalonGNServices::HasAScope, element)) return S_FALSE;
  return InHostFrame([&] {
    ZORMfBRepServices::InternalMoveGeomElem(element, *transformation);
    return S_OK;
  });
}

// --- Bodies on which a support may be found ---

namespace {

// Gathers the bodies. `kinds` tells for each where it was found: 1 to 4, in the order of ZORFmSearchBody.
struct FoundBodies {
  ZORListValZORBaseUnknown_var& bodies;
  ZORRawCollint& kinds;

  // Adds the body of the feature, if it has one. E_FAIL when this can't be told.
  HRESULT AddBodyOf(ZORBaseUnknown* feature, int kind) {
    ZORBody_var body;
    const HRESULT read = TrevalonGNServices::GetBody(feature, body);
    if (!body) return read == S_FALSE ? S_FALSE : E_FAIL;
    bodies.Append(body);
    kinds.Append(kind);
    return S_OK;
  }
};

HRESULT FindInFunctionalBody(ZORBaseUnknown* feature, FoundBodies& foundBodies) {
  const ZORIFunctionalBody_var body = BodyOf(feature);
  return body && IsAMainSet(body, ZORFmResultType_WithResult) ? foundBodies.AddBodyOf(body, 1) : E_FAIL;
}

// Adds the body from which the contribution starts.
HRESULT FindInInputContext(ZORBaseUnknown* feature, ZORBaseUnknown* contribution,
                           const ZORUnicodeString& operand, FoundBodies& foundBodies) {
  ZORISpecObject_var frtc = ContributedFeature(contribution), context;
  if (!frtc) frtc = contribution;  // `contribution` is itself the result
  TrevalonContributionServices::GetContributionInputContext(ZORIFunctionalSpecification_var(feature), frtc,
                                                            operand, &context.Receive());
  return context ? foundBodies.AddBodyOf(context, 2) : S_FALSE;
}

// Finds the boolean operation that uses the contribution's element, and adds the body from which the
// operation starts. E_FAIL when that element is for another operand.
HRESULT FindBeforeOperation(ZORBaseUnknown* contribution, const ZORUnicodeString& operand,
                            FoundBodies& foundBodies) {
  ZORUnicodeString ownOperand;
  ZORBaseUnknown_var cfe;
  if (Failed(TrevalonServices::GetOperandName(contribution, ownOperand, &cfe.Receive())) || !cfe ||
      (!operand.IsEmpty() && !(operand == ownOperand))) {
    return E_FAIL;
  }
  ZORBoolean isUsed = FALSE;
  ZORISpecObject_var operation, result;
  if (Failed(TrevalonBasicServices::IsAToolUsedByBooleanOperation(
          cfe, ZORFmToolUsedByBooleanType_FatherOrInsideCFS, isUsed, &operation.Receive())) ||
      !operation) {
    return E_FAIL;
  }
  const HRESULT read = TrevalonBasicServices::GetResultIn(operation, &result.Receive());
  if (!result) return read == S_FALSE ? S_FALSE : E_FAIL;
  return foundBodies.AddBodyOf(result, 3);
}

// Adds the bodies of the specifications in the functional body and its sets, except for the global ones.
HRESULT FindInSpecifications(ZORBaseUnknown* feature, FoundBodies& foundBodies) {
  const ZORIFunctionalBody_var body = BodyOf(feature);
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (!body || Failed(ListSpecificationsIn(body, specifications, ZORFmFuncElemType_LocalSpec)) ||
      !specifications.Size()) {
    return E_FAIL;
  }
  return ForEach(*specifications, [&](ZORBaseUnknown& specification) {
    ZORListValZORBaseUnknown_var features;
    ZORListValZORUnicodeString labels;
    if (Failed(TrevalonBRepServices::GetAllFeatureWithBodies(&specification, features, labels)))
      return E_FAIL;
    return ForEach(features, [&](ZORBaseUnknown& withBody) { return foundBodies.AddBodyOf(&withBody, 4); });
  });
}

}  // namespace

HRESULT TrevalonGeometryServices::RetrieveTopoBodiesForGeomSupportOptim(
    ZORBaseUnknown* feature, ZORBaseUnknown* contribution, const ZORUnicodeString& operand,
    const unsigned int& search, ZORListValZORBaseUnknown_var& bodies, ZORRawCollint& kinds) {
  if (!feature || !contribution) return ArgumentError();
  FoundBodies foundBodies{bodies, kinds};
  bool all = true;
  const auto findIfWanted = [&](unsigned int option, auto&& find) {
    if (HasFlags(search, option) && Failed(find())) all = false;
  };
  findIfWanted(ZORFmSearchBody_FuncBody, [&] { return FindInFunctionalBody(feature, foundBodies); });
  findIfWanted(ZORFmSearchBody_ContributionInputContext,
               [&] { return FindInInputContext(feature, contribution, operand, foundBodies); });
  findIfWanted(ZORFmSearchBody_PreviousCFEBoolOperInputContext,
               [&] { return FindBeforeOperation(contribution, operand, foundBodies); });
  findIfWanted(ZORFmSearchBody_AllFRTC, [&] { return FindInSpecifications(feature, foundBodies); });
  // Callers get S_FALSE when all went well, never S_OK.
  return all ? S_FALSE : E_FAIL;
}

HRESULT TrevalonGeometryServices::GetContextForOptimizeGeomSupport(ZORBaseUnknown* feature,
                                                                   ZORBaseUnknown* element,
                                                                   const ZORUnicodeString&,
                                                                   ZORBaseUnknown** context) {
  if (!feature || !element || !context) return ArgumentError();
  // This isn't supported, so there is never a context.
  *context = nullptr;
  return S_OK;
}
