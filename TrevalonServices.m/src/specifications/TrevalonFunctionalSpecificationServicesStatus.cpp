// Status of a functional specification: active, ghost, changed by local modifiers, or a modifier itself.
#include <algorithm>

#include "ArgumentError.h"
#include "Attribute.h"
#include "CheckModifiable.h"
#include "FeatureSet.h"
#include "Features.h"
#include "Flags.h"
#include "IsAtWork.h"
#include "ModifierChains.h"
#include "OwnedList.h"
#include "SourceState.h"
#include "TrevalonActivityServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonElementaryImportServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonImportEFSServices.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFmLocalModifierMngt.h"
#include "ZORIFunctionalSpecification.h"

namespace {

using Specifications = TrevalonFunctionalSpecificationServices;

// Reads the status of a specification as a set of bits and, if the caller passes lists, collects
// its modifiers, the features it modifies and its elementary specifications. GetFuncSpecStatus
// starts a StatusSearch, whose reading steps run in a fixed order until one fails. If the mode
// asks for whole chains, a search starts another through GetFuncSpecStatus0 for each feature it
// follows, and they share one list of visited elements, so that loops end. GetEFSStatus answers
// for one elementary specification and supplies the source bits of the search. IsModifiedBy and
// GetVisibleFinalModifier work without a search.
void SetBit(unsigned int& status, unsigned int bit, bool set) { status = set ? status | bit : status & ~bit; }

// A null `list` means that the caller doesn't want these features, so it is accepted and nothing
// happens.
void AppendOnce(Features* list, ZORBaseUnknown* feature) {
  if (list && !list->Locate(feature)) list->Append(feature);
}

void MergeInto(Features* list, const Features& found) {
  if (!list) return;
  list->Append(found);
  list->RemoveDuplicates();
}

// Reads the status of one element for GetFuncSpecStatus. For each modifier or modified feature that it
// follows, a new search begins.
class StatusSearch {
 public:
  StatusSearch(ZORBaseUnknown* element, unsigned int mode, Features* modified, Features* modifiers,
               Features* efs, Features& visited)
      : m_element(element),
        m_mode(mode),
        m_modified(modified),
        m_modifiers(modifiers),
        m_efs(efs),
        m_visited(visited) {}

  HRESULT Run(unsigned int& status) {
    // The element must be marked before its modifiers are read. If A and B modify each other, the
    // search for B then finds A visited and doesn't start on it again.
    AppendOnce(&m_visited, m_element);
    HRESULT code = ReadModifiers(status);
    if (Succeeded(code)) code = ReadActivity(status);
    if (Succeeded(code)) code = ReadGhost(status);
    if (Succeeded(code)) code = ReadModifiedFeatures(status);
    // The source bits are an extra: if they can't be read, the search still succeeds. After a
    // failure above, `status` keeps the bits set so far.
    if (Succeeded(code)) ReadEFSBits(status);
    // The elementary specifications are listed also after a failure.
    AppendElementarySpecifications();
    return code;
  }

 private:
  // Tells WalkEntries which list to fill and which side of the modification `m_element` is on.
  enum class Walked { Modifiers, ModifiedFeatures };

  // With this flag the entries are walked even if the caller passed no lists, because the walk
  // also does the check and its failure becomes the answer.
  bool ChecksModifiability() const { return HasFlags(m_mode, ZORFmFuncSpecStatusSearchMode_Check); }

  HRESULT ReadModifiers(unsigned int& status) {
    const ZORIFmLocalModifierMngt_var management(m_element);
    if (!management) return S_OK;
    ZORBoolean modified = FALSE;
    HRESULT code = management->IsLocallyModified(modified);
    if (Failed(code)) return code;
    SetBit(status, ZORFmFRTCStatus_IsModified, modified);
    // As GetFuncSpecStatus promises, `m_modifiers` isn't filled without `m_modified`, unless the mode asks
    // for a check.
    if (!m_modified && !ChecksModifiability()) return S_OK;

    OwnedList<Features> modifiers;
    code = management->GetLocalModifiers(modifiers.Receive());
    if (Failed(code) || !modifiers.Get() || (!m_modifiers && !ChecksModifiability())) return code;
    // The modifiers are listed in either case, but their chains are followed only if the element
    // says that it is locally modified.
    return WalkEntries(*modifiers, Walked::Modifiers, modified);
  }

  HRESULT ReadActivity(unsigned int& status) {
    // Starts as TRUE, so a call that fails without an answer doesn't mark the element as
    // deactivated. An answer of FALSE sets the bit even when the code is a failure.
    ZORBoolean active = TRUE;
    const HRESULT code = TrevalonActivityServices::IsActive(m_element, active, ZORMbiActivity_Geometric);
    if (!active) SetBit(status, ZORFmFRTCStatus_IsDeactivated, true);
    return code;
  }

  HRESULT ReadGhost(unsigned int& status) {
    ZORBoolean ghost = FALSE;
    const HRESULT code = TrevalonBasicServices::IsGhost(m_element, ghost);
    if (Succeeded(code)) SetBit(status, ZORFmFRTCStatus_IsGhost, ghost);
    return code;
  }

  HRESULT ReadModifiedFeatures(unsigned int& status) {
    OwnedList<Features> features;
    ReadModified(m_element, features);
    const bool modifies = features.Size() > 0;
    SetBit(status, ZORFmFRTCStatus_IsLocalModifier, modifies);
    if (!modifies || (!m_modified && !ChecksModifiability())) return S_OK;
    return WalkEntries(*features, Walked::ModifiedFeatures, true);
  }

  void ReadEFSBits(unsigned int& status) {
    unsigned int efsStatus = 0;
    if (!HasFlags(m_mode, ZORFmFuncSpecStatusSearchMode_EFS) ||
        !TrevalonEFSInternalServices::IsElementary(m_element) ||
        Failed(Specifications::GetEFSStatus(m_element, efsStatus)))
      return;
    // Only the source bits are taken over. The deactivated, ghost and modified bits in `efsStatus`
    // may come from the specification that owns the element, while the search has read its own for
    // the element itself.
    for (const unsigned int bit : {ZORFmFRTCStatus_IsImported, ZORFmFRTCStatus_IsSourceDeactivated,
                                   ZORFmFRTCStatus_IsSourceModified}) {
      SetBit(status, bit, HasFlags(efsStatus, bit));
    }
  }

  void AppendElementarySpecifications() {
    if (!m_efs) return;
    OwnedList<Features> found;
    TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(m_element, found.Receive());
    MergeInto(m_efs, *found);
  }

  // Lists the entries, which are modifiers or modified features. With `follows`, their chains are listed,
  // too, if the mode asks for them. The walk ends with an error at the first entry that isn't allowed.
  // Otherwise, the answer is a failure only when the last entry is null or couldn't be checked.
  HRESULT WalkEntries(const Features& entries, Walked walked, bool follows) {
    Features* const list = walked == Walked::Modifiers ? m_modifiers : m_modified;
    HRESULT last = S_OK;
    int handled = 0;
    for (const ZORBaseUnknown_var& entry : entries) {
      // Assumed until the entry proves good, so a null entry counts as a failure if no later entry
      // replaces the value.
      last = E_FAIL;
      if (!entry) continue;
      if (ChecksModifiability()) {
        bool allowed = true;
        // CheckModifiable takes the modified feature first and the modifier second, so the element
        // changes sides with the kind of entry.
        last = walked == Walked::Modifiers ? CheckModifiable(m_element, entry, allowed)
                                           : CheckModifiable(entry, m_element, allowed);
        if (!allowed) return last;
        if (Failed(last)) continue;
      }
      last = S_OK;
      // Listed before its chain is followed, so the entry stays in the list even if the chain
      // can't be read.
      AppendOnce(list, entry);
      if (!follows || !IsToFollow(entry) || FollowChain(entry)) ++handled;
    }
    // For the entries A, null, B without a check, 2 of 3 are handled and B has left `last` at
    // S_OK, so the walk succeeds. For A, B, null it is E_FAIL. An empty list gives S_OK.
    return handled == entries.Size() ? S_OK : last;
  }

  bool IsToFollow(const ZORBaseUnknown_var& entry) const {
    // A visited entry is still listed by WalkEntries; only its own search is skipped.
    return HasFlags(m_mode, ZORFmFuncSpecStatusSearchMode_AllChain) && !m_visited.Locate(entry) &&
           !(entry == m_element);
  }

  bool FollowChain(ZORBaseUnknown* entry) {
    // The further search gets lists of its own, so it collects even what this caller didn't ask
    // for, and a failed search adds nothing to the caller's lists. Only `m_visited` is shared and
    // keeps what it met.
    Features modified, modifiers, efs;
    unsigned int status = 0;
    if (Failed(Specifications::GetFuncSpecStatus0(entry, status, m_mode, &modified, &modifiers, &efs,
                                                  m_visited))) {
      return false;
    }
    // The bits of the entry decide what is taken over. If C modifies nothing but is modified by D,
    // the search for C can collect C itself in `modified` by way of D; without the bit, that list
    // is dropped.
    if (HasFlags(status, ZORFmFRTCStatus_IsLocalModifier)) MergeInto(m_modified, modified);
    if (HasFlags(status, ZORFmFRTCStatus_IsModified)) MergeInto(m_modifiers, modifiers);
    MergeInto(m_efs, efs);
    return true;
  }

  ZORBaseUnknown* const m_element;
  const unsigned int m_mode;
  Features* const m_modified;
  Features* const m_modifiers;
  Features* const m_efs;
  // Refers to the list that GetFuncSpecStatus owns, the same one for all searches of a call.
  Features& m_visited;
};

// Adds whether the feature itself is deactivated, and whether it is a ghost.
HRESULT AddOwnStatus(ZORBaseUnknown* feature, unsigned int& status) {
  // Both answers are read before a bit is added, so a failure leaves `status` as it was. Bits are
  // only added, never cleared: the caller has to start from zero.
  ZORBoolean isActive = TRUE;
  ZORBoolean isGhost = FALSE;
  if (!feature || Failed(TrevalonActivityServices::IsActive(feature, isActive, ZORMbiActivity_Geometric)) ||
      Failed(TrevalonBasicServices::IsGhost(feature, isGhost))) {
    return E_FAIL;
  }
  if (!isActive) status |= ZORFmFRTCStatus_IsDeactivated;
  if (isGhost) status |= ZORFmFRTCStatus_IsGhost;
  return S_OK;
}

// Whether the elementary specification is a dress-up, and a modifier has replaced the specification that has
// it. A modifier that is off or hidden, or only changes the shape, leaves the dress-up as it is.
bool IsReplacedByModifier(ZORBaseUnknown* efs, ZORBaseUnknown* specification) {
  const auto replaces = [](ZORBaseUnknown* modifier) {
    return IsAtWork(modifier) && !IsMadeOfWhatItModifies(modifier);
  };
  return std::ranges::any_of(ListAllModifiersOf(specification), replaces) && IsDressup(efs);
}

HRESULT AddSourceStatus(ZORBaseUnknown* efs, unsigned int& status) {
  using Imported = TrevalonImportEFSServices;
  ZORBoolean isImported = FALSE;
  const HRESULT tested = Imported::IsAnImportedEFS(efs, isImported);
  // For a feature that isn't imported this is the normal end, with no source bit set.
  if (Failed(tested) || !isImported) return tested;
  status |= ZORFmFRTCStatus_IsImported;

  ZORBoolean isElementaryImport = FALSE;
  ZORBoolean isModified = FALSE;
  TrevalonElementaryImportServices::IsAElementaryImport(efs, isElementaryImport);
  // Only an elementary import is asked whether its source has changed. Other imports are reported
  // as not modified.
  if (isElementaryImport) Imported::GetSourceEFSModified(efs, isModified);
  SetBit(status, ZORFmFRTCStatus_IsSourceModified, isModified);
  ZORBoolean isActive = TRUE;
  const HRESULT read = Imported::GetSourceEFSActivity(efs, isActive);
  // The bit is written before the code is returned, and `isActive` starts as TRUE, so a failed
  // call that gives no answer doesn't report a deactivated source.
  SetBit(status, ZORFmFRTCStatus_IsSourceDeactivated, !isActive);
  return read;
}

// The element's first modifier, as the tree shows it; null when nothing modifies it.
ZORBaseUnknown_var VisibleModifierOf(ZORBaseUnknown* element) {
  const ZORIFmLocalModifierMngt_var management(element);
  OwnedList<Features> modifiers;
  if (management) management->GetLocalModifiers(modifiers.Receive());
  if (!modifiers.Size()) return nullptr;
  ZORBaseUnknown_var visible;
  TrevalonBasicServices::GetVisibleFeature(modifiers[1], &visible.Receive());
  // These lists count from 1, so this is the first modifier itself, used when no visible feature
  // is found for it.
  return visible ? visible : modifiers[1];
}

}  // namespace

HRESULT TrevalonFunctionalSpecificationServices::GetFuncSpecStatus(ZORBaseUnknown* element,
                                                                   unsigned int& status, unsigned int mode,
                                                                   Features* modified, Features* modifiers,
                                                                   Features* efs) {
  // Each call needs an empty list: elements left from an earlier call would count as visited, and
  // their chains would be left out.
  Features visited;
  return GetFuncSpecStatus0(element, status, mode, modified, modifiers, efs, visited);
}

HRESULT TrevalonFunctionalSpecificationServices::GetFuncSpecStatus0(ZORBaseUnknown* element,
                                                                    unsigned int& status, unsigned int mode,
                                                                    Features* modified, Features* modifiers,
                                                                    Features* efs, Features& visited) {
  status = 0;
  if (!element) return ArgumentError();
  return StatusSearch(element, mode, modified, modifiers, efs, visited).Run(status);
}

HRESULT TrevalonFunctionalSpecificationServices::GetEFSStatus(ZORBaseUnknown* efs, unsigned int& status) {
  status = 0;
  if (!efs) return ArgumentError();
  if (Failed(AddOwnStatus(efs, status))) return E_FAIL;
  if (!status) {  // it is neither off nor hidden itself, but its specification may be
    const ZORIElementaryFunctionalSpecification_var elementary(efs);
    ZORIFunctionalSpecification_var owner;
    if (elementary) elementary->GetFunctionalSpecification(&owner.Receive());
    // Without an owner this fails, because AddOwnStatus refuses null. An elementary specification
    // that is itself off or hidden never gets here, so it isn't reported as modified either.
    if (Failed(AddOwnStatus(owner, status))) return E_FAIL;
    if (IsReplacedByModifier(efs, owner)) status |= ZORFmFRTCStatus_IsModified;
  }
  return AddSourceStatus(efs, status);
}

HRESULT TrevalonFunctionalSpecificationServices::IsModifiedBy(ZORBaseUnknown* element,
                                                              ZORBaseUnknown* modifier,
                                                              ZORBoolean& isModified) {
  isModified = FALSE;
  if (!element || !modifier) return ArgumentError();
  const ZORIFmLocalModifier_var asModifier(modifier);
  if (!asModifier) return S_FALSE;
  Attribute modified{modifier, nullptr};
  if (Failed(asModifier->GetModifiedFeaturesAttrKey(&modified.key.Receive())) || !modified) return E_FAIL;
  // A modifier that has nothing to modify yet is a plain no, with S_FALSE. Once the attribute is
  // valued, an empty list is an error.
  if (!modified.IsValued()) return S_FALSE;

  OwnedList<Features> features;
  if (Failed(asModifier->GetModifiedFeatures(features.Receive())) || !features.Size()) return E_FAIL;
  isModified = (*features).Locate(element) ? TRUE : FALSE;
  // A null in the list may stand for the element: then the answer isn't sure.
  return isModified || !(*features).Locate(nullptr) ? S_OK : E_FAIL;
}

HRESULT TrevalonFunctionalSpecificationServices::GetVisibleFinalModifier(ZORBaseUnknown* element,
                                                                         ZORISpecObject** modifier) {
  if (!element || !modifier) return ArgumentError();
  *modifier = nullptr;
  ZORBaseUnknown_var last;
  FeatureSet met;
  // If B modifies A and C modifies B, `last` goes from A to B to C and stays there. Add refuses a
  // feature already met, so a loop from B back to A ends with B.
  for (ZORBaseUnknown_var next = element; next && met.Add(next); next = VisibleModifierOf(next)) last = next;
  ZORISpecObject_var found(last);
  // If the walk never left the element, it has no modifier to show, and that is reported as a
  // failure.
  return last == element ? E_FAIL : HandOut(found, modifier);
}
