// Copies the dress-ups of a source into its import: their elementary specifications, and the input handles
// that these use.
#include <map>
#include <string>
#include <utility>

#include "ApplicationTrace.h"
#include "ArgumentError.h"
#include "ForEach.h"
#include "PendingWarning.h"
#include "ReturnLastError.h"
#include "ReturnNewError.h"
#include "SourceStamp.h"
#include "SourceState.h"
#include "TopicTrace.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonErrorObjServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonGeometryServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonImportEFSServices.h"
#include "TrevalonImportIHServices.h"
#include "TrevalonImportUserDataServices.h"
#include "ZORFmIsEFSInfos.h"
#include "ZORFmIsIHInfos.h"
#include "ZORFmIsImportData.h"
#include "ZORFmIsSelectionImportContext.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalBody.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

using UserData = TrevalonImportUserDataServices;
using Errors = TrevalonErrorObjServices;
using WeakList = ZORListValZORBaseUnknown_WR;

// The copies in the import that this creation or synchronisation has made, or has to bring in line.
struct Copies {
  ZORFmIsEFSInfos elementary;
  ZORFmIsIHInfos handles;
  bool HasElementary() const {
    return elementary.createdTargets.Size() || elementary.synchronizedTargets.Size();
  }
  // Whether any dress-up must be made or brought in line. That is also so when only its input handle has
  // changed.
  bool HasAnyToHandle() const { return HasElementary() || handles.synchronizedTargets.Size(); }
};

// An element of the source, and its copy.
struct Pair {
  ZORBaseUnknown_var source, copy;
  explicit operator bool() const { return !!copy; }
};

Pair FindPair(const ZORBaseUnknown_var& source, const WeakList& copies, const WeakList& sources) {
  for (int i = 1; i <= sources.Size() && i <= copies.Size(); ++i) {
    if (source == ZORBaseUnknown_var(sources[i].Get())) return {source, copies[i].Get()};
  }
  return {};
}

// What a dress-up of the source is made of.
struct Dressup {
  ZORBaseUnknown_var elementary, handle;

  // Finds the dress-up that a contribution belongs to. S_FALSE when the dress-up isn't part of `source`, and
  // so isn't imported.
  HRESULT Read(ZORISpecObject& contribution, ZORBaseUnknown* source) {
    ZORIFunctionalSpecification_var specification;
    ZORIElementaryFunctionalSpecification_var efs;
    TrevalonFunctionalSpecificationServices::GetFunctionalSpecification(
        &contribution, &specification.Receive(), &efs.Receive());
    if (!specification || !efs) return E_FAIL;
    ZORBoolean belongs = specification->IsEqual(source);
    if (!belongs) {
      // Among specifications, only instances of templates hold others whose dress-ups change the same solid.
      if (!ZORIUDFFunctionalSpecification_var(source) && ZORIFunctionalSpecification_var(source))
        return S_FALSE;
      if (Failed(TrevalonBasicServices::IsAggregatedBy(specification, source, belongs))) return E_FAIL;
      if (!belongs) return S_FALSE;
    }
    ZORIFmInputHandle_var input;
    if (Failed(efs->GetInputHandle(&input.Receive())) || !input) return E_FAIL;
    elementary = efs;
    handle = input;
    return S_OK;
  }
};

// Moves the contribution in its chain of shapes, so that `next` follows it directly.
HRESULT PutAheadOf(ZORBaseUnknown* next, const ZORBaseUnknown_var& contribution) {
  using Chain = TrevalonBasicServices;
  ZORBaseUnknown_var previous;
  if (Failed(Chain::GetPreviousShape(next, &previous.Receive()))) return E_FAIL;
  if (previous == contribution) return S_OK;
  return Failed(Chain::ExtractFromProceduralView(contribution, FALSE))
             ? E_FAIL
             : Chain::InsertInProceduralView(contribution, previous, FALSE, FALSE, TRUE,
                                             ZORMbiPositionForInsertion_After);
}

// Makes the dress-ups of one import, and brings them in line with their sources.
class DressupImport {
 public:
  DressupImport(ZORBaseUnknown* import, const ZORFmIsImportData& data, const Copies& copies)
      : m_import(import), m_data(data), m_copies(copies) {}

  // The contribution belongs to a dress-up in the source's body. If the import has a new copy of this
  // dress-up, gives the copy its data and a contribution of its own.
  HRESULT CopyDressup(ZORISpecObject& contribution) const {
    Dressup dressup;
    const HRESULT read = dressup.Read(contribution, m_data.sourceElement);
    if (read != S_OK) return Failed(read) ? E_FAIL : S_OK;
    const auto [elementary, handle] = FindCreated(dressup);
    if (!elementary) return S_OK;  // the import doesn't take this dress-up, or not its operand
    // The target body must have an element whose shape the copy changes. That shape needn't be ready yet.
    ZORBoolean isReady = FALSE;
    if (!handle ||
        Failed(
            TrevalonImportEFSServices::ManageInputContextEFS(elementary.copy, m_data.targetCFS, isReady)) ||
        Failed(MakeData(handle))) {
      return E_FAIL;
    }
    return CompleteElementary(elementary);
  }

  // Brings the copy of the contribution's dress-up in line, or completes a copy that is new.
  HRESULT SynchronizeDressup(ZORISpecObject& contribution, unsigned int mode) const {
    Dressup dressup;
    const HRESULT read = dressup.Read(contribution, m_data.sourceElement);
    if (read != S_OK) return Failed(read) ? E_FAIL : S_OK;
    const auto& [ofElementary, ofHandles] = m_copies;
    Pair elementary =
        FindPair(dressup.elementary, ofElementary.synchronizedTargets, ofElementary.synchronizedSources);
    const Pair handle =
        FindPair(dressup.handle, ofHandles.synchronizedTargets, ofHandles.synchronizedSources);
    const auto [newElementary, newHandle] = FindCreated(dressup);
    if ((handle || newHandle) && !elementary && !newElementary) {
      const Pair kept = FindCopyInImport(dressup.elementary);
      if (!kept) return S_OK;  // the import doesn't take this dress-up, or not its operand
      elementary = kept;
    }
    // The handle gets its data first, as the dress-up takes the selections from there.
    if (newHandle && Failed(MakeData(newHandle))) return E_FAIL;
    const auto synchronizeData = [&](const Pair& pair) {
      return !pair || Succeeded(UserData::SynchronizeImportUserData(
                          pair.copy, nullptr, pair.source, m_data.sourceCFS, m_data.targetCFS, mode));
    };
    if (!synchronizeData(handle) || !synchronizeData(elementary) ||
        (elementary && Failed(ManageContributionsOf(elementary, ZORFmManageContribution_FlushError)))) {
      return E_FAIL;
    }
    return newElementary ? CompleteElementary(newElementary) : S_OK;
  }

  // Puts the new copies in the order of the source: each goes ahead of the copy of the dress-up that comes
  // next there. Without this, new copies would stand last. Each operand has a chain of its own.
  HRESULT PutInOrder(const ZORListValZORISpecObject_var& contributions) const {
    std::map<std::string, ZORIContribution_var> nextOf;
    for (int i = contributions.Size(); i > 0; --i) {
      Dressup dressup;
      if (dressup.Read(*contributions[i], m_data.sourceElement) != S_OK) continue;
      const ZORIElementaryFunctionalSpecification_var copy(FindCopyInImport(dressup.elementary).copy);
      ZORIContribution_var own;
      if (copy) copy->GetContribution(&own.Receive());
      if (!own) continue;
      ZORUnicodeString operand;
      TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(copy, operand);
      ZORIContribution_var& next = nextOf[operand.GetText()];
      if (next && FindCreated(dressup).first && Failed(PutAheadOf(next, own))) return E_FAIL;
      next = own;
    }
    return S_OK;
  }

 private:
  std::pair<Pair, Pair> FindCreated(const Dressup& dressup) const {
    const auto& [ofElementary, ofHandles] = m_copies;
    return {FindPair(dressup.elementary, ofElementary.createdTargets, ofElementary.createdSources),
            FindPair(dressup.handle, ofHandles.createdTargets, ofHandles.createdSources)};
  }

  Pair FindCopyInImport(const ZORBaseUnknown_var& source) const {
    ZORIElementaryFunctionalSpecification_var copy;
    TrevalonImportEFSServices::RetrieveNewTargetElementaryFuncSpec(m_import, source, &copy.Receive());
    return {source, copy};
  }

  // Makes the application's data for a copy, and stores the stamp of its source. Without a stamp, the next
  // update would take the copy for a new one.
  HRESULT MakeData(const Pair& pair) const {
    const auto& [source, copy] = pair;
    const HRESULT made = UserData::CreateImportUserData(copy, nullptr, source, m_data.sourceCFS,
                                                        m_data.targetCFS, m_data.sourceStatus.activated);
    if (Failed(made)) return made;
    return ZORIFmInputHandle_var(copy) ? TrevalonImportIHServices::SetIHUpdateStamp(copy, source)
                                       : TrevalonImportEFSServices::SetEFSUpdateStamp(copy, source, FALSE);
  }

  HRESULT CompleteElementary(const Pair& elementary) const {
    return Failed(MakeData(elementary)) ? E_FAIL : ManageContributionsOf(elementary, 0);
  }

  HRESULT ManageContributionsOf(const Pair& elementary, unsigned int option) const {
    return TrevalonContributionServices::ManageAllContributions(
        elementary.copy, m_data.targetCFS, nullptr,
        ZORFmManageContribution_WithBuild |
            ZORFmManageContribution_WithoutManageElementaryFunctionalSpecifications |
            ZORFmManageContribution_DressupEFS | option);
  }

  ZORBaseUnknown* m_import;
  const ZORFmIsImportData& m_data;
  const Copies& m_copies;
};

// Lists the contributions of all dress-ups in the source's body. Those to the same operand stand in the order
// in which they change the solid. Some may belong to elements that aren't imported.
HRESULT ListDressupContributions(ZORBaseUnknown* sourceCFS, ZORListValZORISpecObject_var& contributions) {
  return TrevalonContributionServices::GetAllContributions(sourceCFS, contributions,
                                                           ZORFmSearch_OnlyDressup | ZORFmSearch_OrderedList);
}

void TraceFailure(const char* what, ZORBaseUnknown* import, ZORBaseUnknown* source) {
  for (const ZORUnicodeString& text :
       {ZORUnicodeString(TraceFrame),
        " Error in Dressup FuntionalImport " + ZORUnicodeString(what) + " for " + Dump(import),
        "Source : " + Dump(source), ZORUnicodeString(TraceFrame)}) {
    Trace("Import", [&] { return text; });
  }
}

// Whether the error is number 0050. It names only the copy, and no reason: designers learn nothing from it.
bool TellsNothing(const ZORLastError& reason) {
  return reason && std::string_view(reason->GetMsgId()) == "ZORFmERR_0050";
}

// Handles each contribution. When some of them fail, the first error that isn't number 0050 becomes the
// host's last error; the others are dropped.
template <class Handle>
HRESULT HandleEach(const ZORListValZORISpecObject_var& contributions, const Handle& handle) {
  ZORLastError reason;
  const HRESULT code = ForEach(contributions, [&](ZORISpecObject& each) {
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    const HRESULT handled = handle(each);
    if (Failed(handled) && !reason) reason = ZORLastError::Of(handled);
    if (TellsNothing(reason)) reason = {};
    return handled;
  });
  ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
  reason.PassUp();
  return code;
}

// Makes the next update bring these copies in line again.
void MarkOutOfStep(const ZORFmIsImportedElements& copies) {
  // A copy with data remembers the stamp of its source. The copy's own stamp takes that place, so that the
  // comparison with the source fails. If the place were empty, the update would take the copy for a new one.
  for (const WeakList* list : {&copies.createdTargets, &copies.synchronizedTargets}) {
    for (const ZORBaseUnknown_WR& copy : *list) {
      if (copy.Get()) SourceStamp(copy.Get(), PieceStamp).TakeAgain(copy.Get());
    }
  }
}

// Whether the source gives no shape, because it or something that holds it is off. The import has no solid
// then whose edges the copied dress-ups could select. An import with a link takes the dress-ups over once the
// source gives its shape again.
bool IsSourceOff(ZORBaseUnknown* source) {
  ZORBoolean givesShape = TRUE;
  GivesItsShape(source, givesShape);
  return !givesShape;
}

// Brings the import's own shapes into the solid. Dress-ups come later, as they select edges there.
HRESULT ManageBasicContributions(ZORBaseUnknown* import, ZORBaseUnknown* targetCFS, unsigned int option) {
  return TrevalonContributionServices::ManageAllContributions(
      import, targetCFS, nullptr, ZORFmManageContribution_WithBuild | ZORFmManageContribution_Basic | option);
}

}  // namespace

HRESULT TrevalonImportDressupServices::PrepareBeforeDressupImportCreation(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORFmIsSelectionImportContext& selection,
    ZORFmIsImportData& data, ZORBoolean, ZORBoolean& withDressup) {
  withDressup = FALSE;
  if (!import || !data.targetCFS) return ArgumentError();
  withDressup = WithDressupImport(selection, data, import, configuration);
  if (!withDressup) return S_OK;
  // A modeler may keep a transaction for pastes. It is emptied before the shapes are built.
  return Failed(TrevalonGeometryServices::CleanCurrentVGXCCPTransaction()) ||
                 Failed(ManageBasicContributions(import, data.targetCFS, 0))
             ? E_FAIL
             : S_OK;
}

HRESULT TrevalonImportDressupServices::PrepareBeforeDressupImportSynchro(
    ZORBaseUnknown* import, ZORSoftwareConfiguration*, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS,
    ZORBaseUnknown* targetCFS, unsigned int, const ZORListValZORUnicodeString*, ZORBoolean& withDressup) {
  withDressup = FALSE;
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  withDressup = WithDressupImport(import, nullptr);
  return withDressup
             ? ManageBasicContributions(import, targetCFS, ZORFmManageContribution_ImportSynchroOptimResult)
             : S_OK;
}

HRESULT TrevalonImportDressupServices::CreateFunctionalDressupImport(ZORBaseUnknown* import,
                                                                     ZORSoftwareConfiguration* configuration,
                                                                     ZORFmIsSelectionImportContext& selection,
                                                                     ZORFmIsImportData& data,
                                                                     ZORBoolean forcedLink) {
  if (!import || !data.targetCFS) return S_OK;
  if (!WithDressupImport(selection, data, import, configuration) || IsSourceOff(data.sourceElement))
    return S_FALSE;
  Copies copies;
  PendingWarning warning;  // lets each step start without a last error
  HRESULT code = warning.After([&] {
    return TrevalonImportIHServices::CreateAllImportInputHandles(import, configuration, selection, data,
                                                                 forcedLink, copies.handles);
  });
  const auto then = [&](auto&& step) {
    if (Succeeded(code)) code = warning.After(step);
  };
  then([&] {
    return TrevalonImportEFSServices::CreateAllImportElementaryFuncSpecs(import, configuration, selection,
                                                                         data, forcedLink, copies.elementary);
  });
  if (Succeeded(code) && !copies.HasElementary()) return S_FALSE;
  then([&] {
    return TrevalonImportEFSServices::InitAllEFSFunctionalFatherContext(import, copies.elementary);
  });
  ZORListValZORISpecObject_var contributions;
  then([&] { return ListDressupContributions(data.sourceCFS, contributions); });
  if (Succeeded(code)) {
    const DressupImport dressups(import, data, copies);
    if (!contributions.Size()) return S_FALSE;
    code = HandleEach(contributions, [&](ZORISpecObject& each) { return dressups.CopyDressup(each); });
    then([&] { return dressups.PutInOrder(contributions); });
    if (Succeeded(code)) return code;
  }
  TraceFailure("Creation", import, data.sourceElement);
  return ReturnReasonOr([&] {
    return ReturnNewError(&Errors::NewError_0069_ErrorInDressupImportCreation, data.sourceElement, "");
  });
}

HRESULT TrevalonImportDressupServices::SynchronizeFunctionalDressupImport(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORFmIsImportData& data,
    unsigned int mode) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return E_FAIL;
  if (!WithDressupImport(import, configuration) || IsSourceOff(data.sourceElement)) return S_OK;
  Copies copies;
  PendingWarning warning;  // lets each step start without a last error
  HRESULT code = warning.After([&] {
    return TrevalonImportIHServices::SynchronizeAllImportInputHandles(
        import, configuration, data.sourceElement, data.sourceCFS, data.targetCFS, mode,
        data.sourceStatus.activated, copies.handles);
  });
  const auto& operands = data.partialImportOperands;
  if (Succeeded(code)) {
    code = warning.After([&] {
      return TrevalonImportEFSServices::SynchronizeAllImportElementaryFuncSpecs(
          import, configuration, data.sourceElement, data.sourceCFS, data.targetCFS, mode, data.sourceStatus,
          operands ? &*operands : nullptr, copies.elementary);
    });
  }
  ZORListValZORISpecObject_var contributions;
  // When all dress-ups are in step, there is nothing to do: the list stays empty.
  if (Succeeded(code) && copies.HasAnyToHandle())
    code = warning.After([&] { return ListDressupContributions(data.sourceCFS, contributions); });
  if (Succeeded(code)) {
    if (!contributions.Size()) return S_FALSE;
    const DressupImport dressups(import, data, copies);
    code = HandleEach(contributions,
                      [&](ZORISpecObject& each) { return dressups.SynchronizeDressup(each, mode); });
    if (Succeeded(code) && copies.elementary.createdTargets.Size())
      code = warning.After([&] { return dressups.PutInOrder(contributions); });
    if (Succeeded(code)) return code;
  }
  MarkOutOfStep(copies.elementary);
  MarkOutOfStep(copies.handles);
  TraceFailure("Synchronization", import, data.sourceElement);
  return ReturnReasonOr([&] {
    return ReturnNewError(&Errors::NewError_0070_ErrorInDressupImportSynchronization, data.sourceElement, "");
  });
}
