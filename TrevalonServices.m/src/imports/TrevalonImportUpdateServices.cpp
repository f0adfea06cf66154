#include "TrevalonImportUpdateServices.h"

#include <optional>
#include <set>

#include "ArgumentError.h"
#include "ByIdentifier.h"
#include "CombiningShapes.h"
#include "Features.h"
#include "ManagedResultTrace.h"
#include "OutError.h"
#include "OwnedList.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "SourceState.h"
#include "TrevalonBaseUIServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonErrorServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportServices.h"
#include "TrevalonInternalServices.h"
#include "TrevalonMMLServices.h"
#include "ZORFmInternalFuncElemType.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORISpecObject.h"

namespace {

using Operands = ZORListValZORUnicodeString;

// The kinds of elements that an import may take as pieces.
constexpr unsigned int PieceKinds = ZORFmInternalFuncElemType_ElementaryFuncSpec |
                                    ZORFmInternalFuncElemType_InternalFunctionalElement |
                                    ZORFmInternalFuncElemType_FuncSpec;

void AddOnce(const ZORUnicodeString& operand, Operands& operands) {
  if (!operands.Locate(operand)) operands.Append(operand);
}

bool AddOperandsOf(ZORBaseUnknown* element, Operands& operands) {
  std::vector<ResultToConnect> results;
  if (!element || Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return false;
  for (const ResultToConnect& result : results) AddOnce(result.operand, operands);
  return true;
}

// Marks a contribution of the import to the operand as out of date. If there is none, marks the element of
// the combining shape for this operand.
bool Touch(ZORBaseUnknown* import, ZORICFS* cfs, const ZORUnicodeString& operand) {
  ZORISpecObject_var contribution;
  if (operand.IsEmpty() ||
      Failed(TrevalonContributionServices::GetContribution(import, operand, &contribution.Receive()))) {
    return false;
  }
  if (contribution) {
    return Succeeded(TrevalonContributionOptimLinkServices::TouchContribution(contribution));
  }
  ZORISpecObject_var cfe;
  if (Failed(TrevalonCFEServices::GetCFEByName(cfs, operand, &cfe.Receive()))) return false;
  return !cfe || Succeeded(TrevalonBasicServices::SwapNotUpToDate(cfe));
}

// Compares an import with its source, piece by piece, and lists the operands for which they may
// differ. Only optimised links need this: through them, a contribution doesn't notice that its
// result has changed.
class Comparison {
 public:
  Comparison(ZORBaseUnknown* import, ZORBaseUnknown* source) : m_import(import), m_source(source) {}

  // Fails when something can't be compared: then nothing is marked. S_FALSE when there is nothing to compare.
  HRESULT Run() {
    Features pieces;
    if (Failed(TrevalonImportServices::GetListOfAllElementaryImportAndDressupEFSImport(m_import, pieces)) ||
        Failed(TrevalonImportEFSServices::GetListOfSourceFuncElement(m_source, m_candidates.Receive(),
                                                                     PieceKinds))) {
      return E_FAIL;
    }
    if (pieces.Size()) {
      bool all = true;
      for (const ZORBaseUnknown_var& piece : pieces) all = piece && ExaminePiece(piece) && all;
      if (!all) return E_FAIL;
    } else {
      ZORFmImportType type = ZORFmImportType_Unknown;
      if (Failed(TrevalonImportServices::GetImportType(m_import, type))) return E_FAIL;
      if (type != ZORFmImportType_FunctionalSpecification) return S_FALSE;
      // The import has taken the specification as a whole.
      m_matched.insert(m_source->GetImpl());
    }
    // There was something to compare if the import has pieces, or the source has elements that aren't in
    // `m_matched`. `m_failed` tells that the operands of such an element couldn't be read.
    return AddNewOperands() || pieces.Size() ? (m_failed ? E_FAIL : S_OK) : S_FALSE;
  }
  const Operands& GetOperands() const { return m_operands; }

 private:
  bool ExaminePiece(ZORBaseUnknown* piece) {
    ZORBoolean isOptimized = FALSE, inStep = FALSE;
    if (Failed(
            TrevalonContributionOptimLinkServices::HasOptimizedLinkContributionToFRTC(piece, isOptimized))) {
      return false;
    }
    if (!isOptimized) return true;  // the contribution of the piece follows by itself
    if (!m_sources) m_sources.emplace(*m_candidates);
    const ZORBaseUnknown_var counterpart = m_sources->FindSourceOf(piece);
    if (!counterpart) return AddOperandsOf(piece, m_operands);
    m_matched.insert(counterpart->GetImpl());
    if (Failed(TrevalonImportEFSServices::IsSynchronizedEFS(piece, counterpart, inStep))) return false;
    return inStep || AddResultsOutOfStep(piece, counterpart);
  }

  bool AddResultsOutOfStep(ZORBaseUnknown* piece, ZORBaseUnknown* counterpart) {
    std::vector<ResultToConnect> results;
    if (Failed(ReadResultsToConnect(piece, ZORFmManageContribution_All, results))) return false;
    bool all = true;
    for (const ResultToConnect& result : results) {
      ZORISpecObject_var source;
      ZORBoolean inStep = FALSE;
      if (!result.frtc) {
        all = false;
        continue;
      }
      TrevalonFRTCServices::GetFunctionalResultToConnect(counterpart, result.operand, &source.Receive());
      if (!source) continue;
      if (Failed(TrevalonImportServices::IsSynchronizedFRTCResultInfos(m_import, result.frtc, source, nullptr,
                                                                       result.operand, inStep))) {
        all = false;
      } else if (!inStep) {
        AddOnce(result.operand, m_operands);
      }
    }
    return all;
  }

  // Adds the operands of the source elements that aren't in `m_matched`. Answers whether there are such
  // elements.
  bool AddNewOperands() {
    bool any = false;
    for (const ZORBaseUnknown_var& element : *m_candidates) {
      if (element && m_matched.count(element->GetImpl())) continue;
      any = true;
      if (!AddOperandsOf(element, m_operands)) m_failed = true;
    }
    return any;
  }

  ZORBaseUnknown* const m_import;
  ZORBaseUnknown* const m_source;
  OwnedList<Features> m_candidates;
  std::optional<ByIdentifier> m_sources;  // the candidates, by their identifiers
  std::set<const ZORBaseUnknown*> m_matched;
  Operands m_operands;
  bool m_failed = false;
};

// Whether the import is out of date, but can't follow its source yet, as the source is in error.
bool WaitsForRepair(ZORBaseUnknown* import) {
  ZORBaseUnknown_var source;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean isUnresolved = FALSE;
  TrevalonImportServices::GetLinkedFuncElem(import, &source.Receive(), type, isUnresolved);
  return source && IsInError(source) && !Says(&TrevalonBasicServices::IsUpToDate, import);
}

// Makes the result of an import, as one of its contributions needs it. `error` gets the error, if the caller
// asked for it.
HRESULT ManageResult(ZORBaseUnknown* piece, ZORBaseUnknown* import, unsigned int mode, ZORError** error) {
  const ManagedResultTrace trace(piece, import, "");
  ZORError* raised = nullptr;
  if (Succeeded(TrevalonGeometryServices::ManageResult(import, mode, &raised))) {
    trace.End(mode);
    if (raised) raised->Flush();
    return S_OK;
  }
  trace.EndWithError(raised);
  if (raised) TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, raised, error);
  return E_FAIL;
}

}  // namespace

HRESULT TrevalonImportUpdateServices::HasSynchroAtUpdate(ZORBaseUnknown* import, ZORBoolean& synchro) {
  synchro = FALSE;
  if (!import) return ArgumentError();
  synchro = TRUE;
  return S_OK;
}

HRESULT TrevalonImportUpdateServices::GetImportForcePartToNotUpToDateStatus(ZORBaseUnknown* import,
                                                                            ZORBaseUnknown* source,
                                                                            ZORBoolean& force) {
  force = FALSE;
  if (!import) return ArgumentError();
  ZORBoolean isUpToDate = FALSE;
  if (Failed(TrevalonBasicServices::IsUpToDate(import, isUpToDate))) return E_FAIL;
  if (isUpToDate) return S_OK;
  if (!source) return S_FALSE;
  return Failed(TrevalonMMLServices::IsSynchronizedImportUpdateStamp(import, source, force)) ? E_FAIL : S_OK;
}

// Marks the contributions as out of date, lets undo record the change, and tells the 3D view.
HRESULT TrevalonImportUpdateServices::TouchAllContributions(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  // A specification has a class of its own that marks its contributions. The code below is for elementary
  // specifications.
  if (const ZORIFmLocalModifierMngt_var modified = element) return modified->StatusLocallyModifiedMayChange();
  if (!ZORIElementaryFunctionalSpecification_var(element)) return E_FAIL;
  ZORListValZORISpecObject_var contributions;
  bool all =
      Succeeded(TrevalonContributionServices::GetAllContributions(element, contributions, ZORFmSearch_Std));
  for (const ZORISpecObject_var& contribution : contributions) {
    if (!contribution ||
        Failed(TrevalonContributionInternalServices::StatusLocalyModifiedContributionMayChange(contribution,
                                                                                               nullptr))) {
      all = false;
    }
  }
  const HRESULT touched = all ? TrevalonInternalServices::TouchForUndoRedoTransaction(element, FALSE) : S_OK;
  TrevalonBaseUIServices::SendNotificationToModify3DVisu(element);
  return touched;
}

HRESULT TrevalonImportUpdateServices::WhenUpdateStatusChange(ZORBaseUnknown* import) {
  if (!import) return ArgumentError();
  // Also called when the import gets up to date: then nothing is left to mark.
  if (Says(&TrevalonBasicServices::IsUpToDate, import)) return S_OK;
  const ZORICFS_var cfs = CombiningShapeOf(import);
  ZORBaseUnknown_var source;
  ZORFmImportType type = ZORFmImportType_Unknown;
  ZORBoolean isUnresolved = FALSE;
  if (!cfs ||
      Failed(TrevalonImportServices::GetLinkedFuncElem(import, &source.Receive(), type, isUnresolved))) {
    return E_FAIL;
  }
  if (!source) return S_FALSE;
  Comparison comparison(import, source);
  const HRESULT compared = comparison.Run();
  if (Failed(compared)) return compared;
  bool all = true;
  for (const ZORUnicodeString& operand : comparison.GetOperands()) all = Touch(import, cfs, operand) && all;
  return all ? compared : E_FAIL;
}

HRESULT TrevalonImportUpdateServices::ManageImportBeforeProceduralUpdateIfNecessary(ZORBaseUnknown* element,
                                                                                    ZORError** error) {
  Empty(error);
  if (!element) return ArgumentError();
  const ZORIContribution_var contribution(element);
  ZORBoolean inside = FALSE;
  if (!contribution || Failed(TrevalonCFEServices::IsInInternalCFE(contribution, inside, nullptr)))
    return E_FAIL;
  // An import builds what lies inside it by itself, before its own update.
  if (inside) return S_OK;
  ZORIFunctionalSpecification_var specification;
  ZORIElementaryFunctionalSpecification_var efs;
  if (Failed(TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(
          contribution, &specification.Receive(), &efs.Receive()))) {
    return E_FAIL;
  }
  // Only an optimised link needs help: through a normal one, the host updates the result before the
  // contribution.
  ZORBaseUnknown* const owner = efs ? static_cast<ZORBaseUnknown*>(efs.Get()) : specification.Get();
  if (!owner) return S_OK;
  ZORBoolean anyOptimized = FALSE, isOptimized = FALSE;
  TrevalonContributionOptimLinkServices::HasOptimizedLinkContributionToFRTC(owner, contribution, anyOptimized,
                                                                            sp_NEUTRAL, isOptimized);
  if (!isOptimized) return S_OK;

  ZORISpecObject_var frtc;
  unsigned int status = 0;
  ZORBoolean isImport = FALSE, withoutInput = FALSE, linkedOutside = FALSE;
  ZORBoolean inStep = FALSE, isUnreachable = FALSE;
  if (Failed(
          TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE)) ||
      !frtc || !specification ||
      Failed(TrevalonImportServices::IsAnImport(specification, isImport, withoutInput, linkedOutside))) {
    return E_FAIL;
  }
  if (!isImport) return S_OK;
  if (Failed(TrevalonFRTCServices::IsSynchronizedFRTCResult(frtc, inStep, isUnreachable))) return E_FAIL;
  if (isUnreachable) return S_OK;
  ZORBoolean isUpToDate = FALSE;
  if (Failed(TrevalonBasicServices::IsUpToDate(specification, isUpToDate))) return E_FAIL;
  if (!inStep) {
    // An import isn't built here while it is up to date, or while its source is in error: the contribution
    // takes the last result.
    if (isUpToDate || WaitsForRepair(specification)) return S_OK;
    return ManageResult(efs, specification, ZORFmManageContribution_WithBuild, error);
  }
  // Even with a result in step, an import that is out of date is updated first, unless it is made of pieces
  // or may copy dress-ups.
  if (isUpToDate || TrevalonImportServices::WithElementaryImport(specification) ||
      TrevalonImportDressupServices::WithDressupImport(specification, nullptr)) {
    return S_OK;
  }
  return ManageResult(nullptr, specification, ZORFmManageContribution_WithUpdate, error);
}

HRESULT TrevalonImportUpdateServices::ManageAllInternnalElementBeforeProceduralUpdate(ZORBaseUnknown* import,
                                                                                      ZORError** error) {
  Empty(error);
  if (!import) return ArgumentError();
  constexpr unsigned int Mode = ZORFmManageContribution_WithUpdate;
  // The last error of an element inside. It is reported only when the import's combined results can't be made
  // either.
  ZORError* elementError = nullptr;
  OwnedList<Features> inside;
  if (TrevalonImportServices::WithElementaryImport(import)) {
    TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(import,
                                                                                         inside.Receive());
  }
  for (const ZORBaseUnknown_var& element : inside) {
    if (!element) continue;
    const ManagedResultTrace trace(element, import, "Internal FuncElem");
    ZORError* raised = nullptr;
    if (Succeeded(TrevalonGeometryServices::ManageResult(element, Mode, &raised))) {
      trace.End(Mode);
      Empty(&raised);
    } else if (raised) {
      trace.EndWithError(raised);
      Empty(&elementError);
      elementError = raised;
    }
  }
  ZORError* shapeError = nullptr;
  const HRESULT managed =
      TrevalonImportServices::WithInternalCFE(import)
          ? TrevalonCFEServices::ManageAllInternalCFEsResult(import, Mode, nullptr, &shapeError)
          : S_OK;
  if (Succeeded(managed)) {
    Empty(&elementError);
    Empty(&shapeError);
    return S_OK;
  }
  ZORError*& reported = elementError ? elementError : shapeError;
  if (elementError) Empty(&shapeError);
  if (reported) TrevalonErrorServices::ManageReturnedBasicError(__FILE__, __LINE__, reported, error);
  return E_FAIL;
}
