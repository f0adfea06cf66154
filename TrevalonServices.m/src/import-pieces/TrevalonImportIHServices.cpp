/*
 * Keeps the input handles of an import as copies of the handles that its source has. The source's
 * handles are collected and put to the import, which chooses among them; each chosen one gets a
 * copy that stores the identifier of its source. A later synchronization pairs copies and sources
 * by that identifier, checks each pair by update stamp and remembered selections, removes copies
 * whose source is gone and creates missing ones. Selections and parameters aren't copied here:
 * created and outdated pairs are entered in a ZORFmIsIHInfos, from which the caller renews the
 * data.
 */
#include "TrevalonImportIHServices.h"

#include "ArgumentError.h"
#include "Features.h"
#include "FindCopyOf.h"
#include "Flags.h"
#include "ForEach.h"
#include "KeptIdentifier.h"
#include "OwnedList.h"
#include "PairedCopies.h"
#include "SourceStamp.h"
#include "SourceState.h"
#include "SourceType.h"
#include "SpecificationsIn.h"
#include "TopicTrace.h"
#include "TrevalonDynamicFlagsServices.h"
#include "TrevalonIHInternalServices.h"
#include "TrevalonInternalServices.h"
#include "ZORFmIsIHInfos.h"
#include "ZORFmIsImportData.h"
#include "ZORFmSynchroImportInfos.h"
#include "ZORIFmImportMngt.h"
#include "ZORIFmInputHandle.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIUDFFunctionalSpecification.h"

namespace {

using Handles = TrevalonIHInternalServices;
using Values = TrevalonOmxAnyBasicServices;

constexpr KeptIdentifier Source{"_SourceIdentifier", "_SourceDiezele"};
// The copy keeps the identifiers of its source's selections under this name. With another name,
// copies that exist already would seem to remember no selections.
constexpr const char* SelectedBReps = "_ListOfSourceBRepsIdentifier";

ZORUnicodeString DumpCopy(ZORBaseUnknown* copy, ZORBaseUnknown* import, ZORBaseUnknown* source) {
  return Dump(copy) + " of Import " + Dump(import) + " From Source " + Dump(source);
}

// The two lists belong together: `keys[i]` is an attribute of `carriers[i]`. Callers compare the
// sizes before they use them as pairs.
HRESULT ListSelectionAttributes(ZORBaseUnknown* handle, Features& carriers,
                                ZORListValZORISpecAttrKey_var& keys) {
  const ZORIFmInputHandle_var asHandle(handle);
  return asHandle ? asHandle->GetBrepsAttrKeys(carriers, keys) : E_FAIL;
}

}  // namespace

// --- What the source offers ---

HRESULT TrevalonImportIHServices::GetAllSourceInputHandles(ZORBaseUnknown* import,
                                                           ZORSoftwareConfiguration* configuration,
                                                           ZORBaseUnknown* source, Features& handles) {
  if (!import || !source) return ArgumentError();
  // The list may hold handles already, as the calls for inner specifications share it. S_OK says
  // that this call added at least one, S_FALSE that it added none.
  const int formerCount = handles.Size();
  const auto appendHandlesOf = [&](ZORBaseUnknown& specification) {
    OwnedList<Features> own;
    if (Failed(Handles::GetListOfInputHandles(&specification, own.Receive()))) return E_FAIL;
    return AppendInListAllSourceInputHandles(*own, import, configuration, source, handles);
  };
  // The application decides about each handle. It is told where the handle comes from: usually the body or
  // set that is imported. When a specification is imported, or the handle lies inside an instance of a
  // template, it is told the specification that has the handle.
  const bool isSpecification = !!ZORIFunctionalSpecification_var(source);
  // For a body with a plain specification and an instance of a template, the handles of the plain
  // one are put to the import with the body as their source. The instance goes through
  // GetAllSourceInputHandles again, which tells the import of a source further inside.
  const auto appendHandlesInside = [&](ZORBaseUnknown& inside) {
    return isSpecification || ZORIUDFFunctionalSpecification_var(&inside)
               ? GetAllSourceInputHandles(import, configuration, &inside, handles)
               : appendHandlesOf(inside);
  };
  OwnedList<Features> specifications;
  // A plain specification fits neither branch: the list stays empty and only its own handles are
  // taken below. An instance gives the handles of its inner specifications first, then its own if
  // it is a specification itself.
  if (const ZORIUDFFunctionalSpecification_var userDefined(source); userDefined) {
    constexpr int allSpecifications = 17;  // nobody reads this filter
    if (Failed(userDefined->GetListOfFunctionalSpecifications(allSpecifications, specifications.Receive())))
      return E_FAIL;
  } else if (!isSpecification && Failed(ListSpecificationsIn(source, specifications))) {
    return E_FAIL;
  }
  if (Failed(ForEach(*specifications, appendHandlesInside)) ||
      (isSpecification && Failed(appendHandlesOf(*source))))
    return E_FAIL;
  return handles.Size() > formerCount ? S_OK : S_FALSE;
}

HRESULT TrevalonImportIHServices::AppendInListAllSourceInputHandles(const Features& listed,
                                                                    ZORBaseUnknown* import,
                                                                    ZORSoftwareConfiguration* configuration,
                                                                    ZORBaseUnknown* source,
                                                                    Features& handles) {
  if (!import || !source) return ArgumentError();
  const ZORIFmImportMngt_var application(import);
  if (!application || TrevalonDynamicFlagsServices::ForceAllFuncElemInImportForDebug()) {
    handles.Append(listed);
    return S_OK;
  }
  return ForEach(listed, [&](ZORBaseUnknown& each) {
    const ZORIFmInputHandle_var handle(&each);
    ZORBoolean isWanted = FALSE;
    const HRESULT told =
        handle ? application->IsImportableIH(handle, source, configuration, isWanted) : E_FAIL;
    // E_NOTIMPL says that the application makes no choice, so the handle is taken. As it is a
    // failure code, it is turned into S_OK below; a real failure is passed on and not mistaken for
    // a refusal.
    if (told == E_NOTIMPL || (Succeeded(told) && isWanted)) handles.Append(&each);
    return told == E_NOTIMPL ? S_OK : told;
  });
}

// --- All of an import ---

HRESULT TrevalonImportIHServices::CreateAllImportInputHandles(ZORBaseUnknown* import,
                                                              ZORSoftwareConfiguration* configuration,
                                                              const ZORFmIsSelectionImportContext&,
                                                              const ZORFmIsImportData& data, ZORBoolean,
                                                              ZORFmIsIHInfos& infos) {
  if (!import || !data.sourceElement || !data.sourceCFS || !data.targetCFS) return ArgumentError();
  Features sources;
  const HRESULT read = GetAllSourceInputHandles(import, configuration, data.sourceElement, sources);
  // S_FALSE goes back too: there is no handle to copy, so nothing is created.
  if (read != S_OK) return read;
  return ForEach(sources, [&](ZORBaseUnknown& source) {
    return CreateImportInputHandle(import, &source, data.targetCFS, infos);
  });
}

// Example: the import has copies of A and B, and the source now offers A and C. The pair of A is
// synchronized, the copy of B is removed and C gets a new copy, in this order.
HRESULT TrevalonImportIHServices::SynchronizeAllImportInputHandles(
    ZORBaseUnknown* import, ZORSoftwareConfiguration* configuration, ZORBaseUnknown* source,
    ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS, unsigned int mode, unsigned char,
    ZORFmIsIHInfos& infos) {
  if (!import || !source || !sourceCFS || !targetCFS) return ArgumentError();
  OwnedList<Features> copies;
  Features sources;
  if (Failed(Handles::GetListOfInputHandles(import, copies.Receive()))) return S_FALSE;
  // A source list that can't be read must end the call here. Taken as empty, it would make the
  // copies look as if their sources were gone, and they would be removed.
  if (Failed(GetAllSourceInputHandles(import, configuration, source, sources))) return E_FAIL;
  if (!copies.Size() && !sources.Size()) return S_FALSE;

  const PairedCopies paired(*copies, sources, &GetSourceIHIdentifier);
  if (!paired.KnowsAllSources()) return E_FAIL;  // else a copy might be removed whose source still exists
  bool all = true;
  for (const auto& [original, copy] : paired.GetPairs()) {
    // The call stands left of `&& all` so that it runs for every pair, even after one has failed.
    all =
        Succeeded(SynchronizeImportInputHandle(import, original, copy, sourceCFS, targetCFS, mode, infos)) &&
        all;
  }
  // Nothing is removed unless all pairs went well, and nothing is created unless the removals did.
  if (!all || Failed(ForEach(paired.GetGone(),
                             [&](ZORBaseUnknown& copy) { return RemoveImportInputHandle(import, &copy); }))) {
    return E_FAIL;
  }
  return ForEach(paired.GetAdded(), [&](ZORBaseUnknown& added) {
    return CreateImportInputHandle(import, &added, targetCFS, infos);
  });
}

HRESULT TrevalonImportIHServices::GetAllOldImportInputHandles(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                              Features& handles, ZOROmxAny& identifiers) {
  if (!import || !source) return ArgumentError();
  OwnedList<Features> listed;
  if (Failed(Handles::GetListOfInputHandles(import, listed.Receive()))) return E_FAIL;
  for (const ZORBaseUnknown_var& handle : *listed) {
    ZOROmxAny identifier;
    // A handle without a stored identifier can't be traced to a source. It is left out of both
    // lists, so that they stay in step.
    if (!handle || GetSourceIHIdentifier(handle, identifier) != S_OK) continue;
    handles.Append(handle);
    identifiers.Append(identifier);
  }
  return listed.Get() ? S_OK : S_FALSE;
}

HRESULT TrevalonImportIHServices::RetrieveNewTargetInputHandle(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                                               ZORIFmInputHandle** copy) {
  if (!target || !source || !copy) return ArgumentError();
  *copy = nullptr;
  OwnedList<Features> listed;
  if (Failed(Handles::GetListOfInputHandles(target, listed.Receive()))) return E_FAIL;
  return FindCopyOf(source, *listed, &GetSourceIHIdentifier, copy);
}

// --- One copy ---

HRESULT TrevalonImportIHServices::CreateImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                          ZORBaseUnknown* targetCFS, ZORFmIsIHInfos& infos) {
  if (!import || !source) return ArgumentError();
  ZORBaseUnknown_var copy;
  // The import's list of input handles becomes neutral, so that the new entry doesn't put the import out of
  // date.
  if (Failed(Handles::SwapQualityListOfInputHandlesAttribute(import, FALSE)) ||
      Failed(DuplicateInputHandle(targetCFS, source, import, FALSE, &copy.Receive())) || !copy) {
    return E_FAIL;
  }
  if (Failed(InitImportInputHandle(import, copy, source, infos))) {
    // A copy without its source's identifier couldn't be paired with it later, and the next
    // synchronization would create a second copy beside it. So it is taken out at once.
    Handles::RemoveInputHandle(import, copy);
    return E_FAIL;
  }
  Trace("Import", [&] { return "==> Create IH " + DumpCopy(copy, import, source); });
  return S_OK;
}

HRESULT TrevalonImportIHServices::DuplicateInputHandle(ZORBaseUnknown* targetCFS, ZORBaseUnknown* source,
                                                       ZORBaseUnknown* import, ZORBoolean asInput,
                                                       ZORBaseUnknown** copy) {
  if (!targetCFS || !source || !import || !copy) return ArgumentError();
  *copy = nullptr;
  SourceType type;
  if (!type.Read(source, targetCFS)) return E_FAIL;
  return Handles::CreateInputHandle(import, asInput, type.catalog, type.startup, type.clientId, copy);
}

// Stores in the copy the identifier of its source, and enters both in `infos`. The import's list of input
// handles becomes neutral first, so that changes of the copy don't put the import out of date. The
// identifiers of the source's selections are stored later, once the copy has selected the same.
HRESULT TrevalonImportIHServices::InitImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* copy,
                                                        ZORBaseUnknown* source, ZORFmIsIHInfos& infos) {
  if (!import || !copy || !source) return ArgumentError();
  ZOROmxAny identifier;
  if (Failed(Handles::SwapQualityListOfInputHandlesAttribute(import, FALSE)) ||
      Failed(Values::GetIdentifier(source, identifier)) || Failed(SetSourceIHIdentifier(copy, identifier))) {
    return E_FAIL;
  }
  // Entered only once all steps have succeeded. The two lists grow together, so that a target and
  // its source have the same place.
  infos.createdTargets.Append(copy);
  infos.createdSources.Append(source);
  return S_OK;
}

// Finds out whether the copy has to follow its source. If so, enters both in `infos`: the caller then renews
// the copy's data.
HRESULT TrevalonImportIHServices::SynchronizeImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                               ZORBaseUnknown* copy,
                                                               ZORBaseUnknown* sourceCFS,
                                                               ZORBaseUnknown* targetCFS, unsigned int mode,
                                                               ZORFmIsIHInfos& infos) {
  ZORBoolean sameStamp = FALSE, sameSelections = FALSE;
  // A pair without a stamp goes to the created lists, not to the synchronized ones, so the caller
  // can tell a copy that still has to be filled from one that has to be renewed.
  const HRESULT compared = IsSynchronizedIHUpdateStamp(copy, source, sameStamp);
  // Without a stamp, the copy has no data yet.
  if (compared == S_FALSE) return InitImportInputHandle(import, copy, source, infos);
  if (Failed(compared) ||
      Failed(IsSynchronizedBrepsAttrKeys(copy, source, sourceCFS, targetCFS, sameSelections))) {
    return E_FAIL;
  }
  // While the source is still changing, an equal stamp doesn't prove that the copy has its latest
  // state.
  if (IsStillChanging(source)) sameStamp = FALSE;
  const bool isForced = HasFlags(mode, ZORFmSynchroImportInfos_Force);
  // One difference is enough: with an equal stamp but another edge selected in the source, the
  // copy still has to be renewed.
  if (sameStamp && sameSelections && !isForced) {
    Trace("Import", [&] { return "-- Already Synchronized IH " + DumpCopy(copy, import, source); });
    return S_OK;
  }
  // The stamp is taken before the caller has renewed the data. The caller therefore has to work
  // through `infos`, or the next comparison would find equal stamps on old data.
  if (Failed(SynchronizeIHUpdateStamp(copy, source))) return E_FAIL;
  infos.synchronizedTargets.Append(copy);
  infos.synchronizedSources.Append(source);
  Trace("Import", [&] {
    ZORUnicodeString why;
    if (!sameStamp) why = why + " <Not Synchronized IH UpdateStamp> ";
    if (!sameSelections) why = why + " <Not Synchronized IH BrepsAttrKeys> ";
    if (isForced) why = why + " <force Synchro IH>";
    return "==> Synchronize IH " + DumpCopy(copy, import, source) + why;
  });
  return S_OK;
}

HRESULT TrevalonImportIHServices::RemoveImportInputHandle(ZORBaseUnknown* import, ZORBaseUnknown* copy) {
  if (!import || !copy) return ArgumentError();
  // Traced before the removal, while the copy can still be described.
  Trace("Import", [&] { return "==> Remove IH " + Dump(copy) + " of Import " + Dump(import); });
  return Handles::RemoveInputHandle(import, copy);
}

HRESULT TrevalonImportIHServices::TouchForUndoRedoTransaction(ZORBaseUnknown* handle) {
  return handle ? TrevalonInternalServices::TouchForUndoRedoTransaction(handle, TRUE) : ArgumentError();
}

// --- What a copy remembers ---

HRESULT TrevalonImportIHServices::GetSourceIHIdentifier(ZORBaseUnknown* handle, ZOROmxAny& identifier) {
  return Source.Read(handle, identifier);
}
HRESULT TrevalonImportIHServices::SetSourceIHIdentifier(ZORBaseUnknown* handle, const ZOROmxAny& identifier) {
  return Source.Write(handle, identifier);
}

HRESULT TrevalonImportIHServices::SetIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source) {
  if (!copy) return ArgumentError();
  const SourceStamp stamp = SourceStamp::ToWrite(copy, PieceStamp);
  return stamp.GetAttribute() ? stamp.Take(source) : E_FAIL;
}
// `synchronized` becomes FALSE first, so that a failed call doesn't read as in step. S_FALSE says
// that the copy has no stamp, which differs from a stamp that doesn't match.
HRESULT TrevalonImportIHServices::IsSynchronizedIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                                              ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!copy) return ArgumentError();
  return SourceStamp(copy, PieceStamp).Compare(source, synchronized);
}
HRESULT TrevalonImportIHServices::SynchronizeIHUpdateStamp(ZORBaseUnknown* copy, ZORBaseUnknown* source) {
  if (!copy || !source) return ArgumentError();
  return SourceStamp(copy, PieceStamp).TakeAgain(source);
}

// Works out the identifiers of what the handle selects now, and stores nothing;
// SetIHListOfSourceBRepsIdentifier does that. S_FALSE means that the handle can't list its
// selection attributes.
HRESULT TrevalonImportIHServices::CreateListOfSourceBRepsIdentifier(ZORBaseUnknown* handle,
                                                                    ZOROmxAny& identifiers) {
  if (!handle) return ArgumentError();
  if (!ZORIFmInputHandle_var(handle)) return E_FAIL;
  Features carriers;
  ZORListValZORISpecAttrKey_var keys;
  if (Failed(ListSelectionAttributes(handle, carriers, keys))) return S_FALSE;
  return carriers.Size() == keys.Size() ? Values::GetIdentifiers(carriers, keys, identifiers) : E_FAIL;
}
// S_FALSE stands for a copy that remembers no selections yet. IsSynchronizedBrepsAttrKeys then
// compares the numbers of selections, and ManageBrepsAttrKeys goes on with an empty list.
HRESULT TrevalonImportIHServices::GetIHListOfSourceBRepsIdentifier(ZORBaseUnknown* handle,
                                                                   ZOROmxAny& identifiers) {
  if (!handle) return ArgumentError();
  const Attribute kept(handle, SelectedBReps);
  if (!kept.access) return E_FAIL;
  return kept.IsValued() ? Values::GetOmxAnyInSequenceOctetAttribute(handle, kept.key, identifiers) : S_FALSE;
}
HRESULT TrevalonImportIHServices::SetIHListOfSourceBRepsIdentifier(ZORBaseUnknown* handle,
                                                                   const ZOROmxAny& identifiers) {
  if (!handle) return ArgumentError();
  const Attribute kept = MadeAttribute(handle, SelectedBReps, tk_list, tk_octet);
  return kept ? Values::SetOmxAnyInSequenceOctetAttribute(handle, kept.key, identifiers, TRUE) : E_FAIL;
}

HRESULT TrevalonImportIHServices::IsSynchronizedBrepsAttrKeys(ZORBaseUnknown* copy, ZORBaseUnknown* source,
                                                              ZORBaseUnknown* sourceCFS,
                                                              ZORBaseUnknown* targetCFS,
                                                              ZORBoolean& synchronized) {
  synchronized = FALSE;
  if (!copy || !source || !sourceCFS || !targetCFS) return ArgumentError();
  Features ownCarriers, carriers;
  ZORListValZORISpecAttrKey_var ownKeys, keys;
  if (!ZORIFmInputHandle_var(copy) || !ZORIFmInputHandle_var(source)) return E_FAIL;
  if (Failed(ListSelectionAttributes(copy, ownCarriers, ownKeys)) ||
      Failed(ListSelectionAttributes(source, carriers, keys)))
    return S_OK;  // out of step, as nobody can tell
  const int size = keys.Size();
  // Attributes are compared by position, so all four lists need the same size. If the source has 2
  // attributes and the copy has 3, the handles don't match and the call fails.
  if (carriers.Size() != size || ownKeys.Size() != size || ownCarriers.Size() != size) return E_FAIL;

  ZOROmxAny remembered, present;
  if (GetIHListOfSourceBRepsIdentifier(copy, remembered) == S_OK) {
    // The remembered identifiers are those of the source's selections, so they are compared with
    // the source's present ones, not with those of the copy's own selections.
    if (Failed(Values::GetIdentifiers(carriers, keys, present))) return E_FAIL;
    return Values::IsSameOmxAny(remembered, present, synchronized);
  }
  // A copy that remembers no selections counts as in step when any of its attributes has as many selections
  // as in the source.
  for (int i = 1; i <= size; ++i) {
    const ZORISpecAttrAccess_var own(ownCarriers[i]), other(carriers[i]);
    // The same place must hold the same attribute on both sides, else the counts of unrelated
    // selections would be compared.
    if (!own || !other || !(ownKeys[i]->GetName() == keys[i]->GetName())) return E_FAIL;
    if (own->GetListSize(ownKeys[i]) == other->GetListSize(keys[i])) synchronized = TRUE;
  }
  return S_OK;
}
