// Moves several elements at once, each behind the one before. Those that can't move stay, and one error tells
// about them. Global specifications, of which a body has only one of a kind, go first.
#include <algorithm>
#include <array>
#include <ranges>
#include <string_view>
#include <vector>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "Features.h"
#include "IsUnder.h"
#include "KeepWhere.h"
#include "KeptLastError.h"
#include "KeptPlace.h"
#include "MovedSelection.h"
#include "MoverOf.h"
#include "OwnedList.h"
#include "PlaceInPart.h"
#include "ReturnNewError.h"
#include "SpecificationsIn.h"
#include "TrevalonChangePositionServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonListServices.h"
#include "TrevalonPrepareFuncBody.h"
#include "TrevalonServices.h"
#include "TurnsInSolid.h"
#include "ZORFMChangePositionInfos.h"
#include "ZORICFS.h"
#include "ZORIFmLocalModifier.h"
#include "ZORIFunctionalDressupSpecification.h"
#include "ZORIFunctionalSet.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORInputError.h"
#include "ZORLastError.h"

namespace {

using Errors = TrevalonErrorObjServices;
using Lists = TrevalonListServices;
using Positions = TrevalonChangePositionServices;
using Specifications = TrevalonFunctionalSpecificationServices;
using WeakList = ZORListValZORBaseUnknown_WR;

// Errors of a move that may have failed half way.
constexpr std::array<std::string_view, 5> SevereErrors = {"ZORFmERR_0042", "ZORFmERR_0043", "ZORFmERR_0044",
                                                          "ZORFmERR_0033", "ZORFmERR_0072"};

// The selected elements. A specification or set directly under a selected set moves with this set. One that
// lies further down moves by itself.
struct Selection {
  std::vector<ZORISpecObject_var> toMove;
  Features specifications;  // all that move, by themselves or in their set
  Features others;          // no specifications, sets or bodies, and not in a selected element

  HRESULT Read(const Features& elements) {
    // The sets must be known first: what lies right under a set moves with it, even if the set comes later in
    // the selection.
    FeatureSet sets, listed;
    for (const ZORBaseUnknown_var& element : elements) {
      if (!ZORIFunctionalSet_var(element) || !sets.Add(element)) continue;
      OwnedList<Features> held;
      if (Failed(ListSpecificationsIn(element, held))) {
        return E_FAIL;
      }
      for (const ZORBaseUnknown_var& specification : held) {
        if (listed.Add(specification)) specifications.Append(specification);
      }
    }
    const FeatureSet selected(&elements);
    FeatureSet met;
    for (const ZORBaseUnknown_var& element : elements) {
      if (!met.Add(element)) continue;
      const bool isSpecification = ZORIFunctionalSpecification_var(element);
      if (!isSpecification && !sets.Has(element) && !ZORIFunctionalBody_var(element)) {
        if (!MoverOf(FatherOf(element), selected)) others.Append(element);
      } else if (!sets.Has(FatherOf(element))) {
        toMove.emplace_back(element);
        if (isSpecification && listed.Add(element)) specifications.Append(element);
      }
    }
    return S_OK;
  }
};

// The error of the elements that couldn't move: the first severe one, else the last.
class KeptError {
 public:
  void Take(HRESULT result) {
    ZORError* found = nullptr;
    m_isSevere = Positions::SeverErrorInChangePosition(result, m_isSevere, found);
    if (found) m_error = ZORLastError(found);
  }
  explicit operator bool() const { return !!m_error; }
  bool IsSevere() const { return m_isSevere; }
  HRESULT PassUp() const { return m_error.PassUp(); }

 private:
  ZORBoolean m_isSevere = FALSE;
  ZORLastError m_error;
};

// Whether one of the specifications is a modifier or a dress-up, which can't do without what they change.
bool HoldsFollowers(const WeakList& specifications) {
  return std::ranges::any_of(specifications, [](const ZORBaseUnknown_WR& specification) {
    return ZORIFmLocalModifier_var(specification.Get()) ||
           ZORIFunctionalDressupSpecification_var(specification.Get());
  });
}

// Returns the specifications that don't move with the element. Those that move by themselves stay in the
// list, even if the element holds them.
WeakList ListNotMovingWith(const ZORISpecObject_var& element, const FeatureSet& moving,
                           const WeakList& specifications) {
  WeakList others;
  for (const ZORBaseUnknown_var specification : specifications) {
    if (!(MoverOf(specification, moving) == element)) others.Append(specification.Get());
  }
  return others;
}

// Whether the target is a set that the designer made. The place before such a set lies outside of it.
bool IsAnInnerSet(ZORBaseUnknown* target) {
  return Says(&TrevalonFunctionalSetInternalServices::IsAFunctionalSet, target, ZORFmResultType_Any) &&
         !IsARootSet(target);
}

// An element that has moved, and what must be known about it once all elements have moved.
struct Moved {
  ZORISpecObject_var element;
  ZORIFunctionalBody_var oldBody;  // null when elements may only move in their body
  bool changedBody = false;
  KeptPlace oldPlace;
};

// Elementary specifications that came to one combining shape. They contribute there once all selected
// elements have moved.
struct Arrived {
  ZORICFS_var cfs;
  Features elementary;
};

void AddArrived(const ZORICFS_var& cfs, const WeakList& elementary, std::vector<Arrived>& arrived) {
  if (!cfs || !elementary.Size()) return;
  auto entry = std::ranges::find(arrived, cfs, &Arrived::cfs);
  if (entry == arrived.end()) entry = arrived.insert(entry, Arrived{cfs, Features()});
  Lists::AppendInList(&elementary, &entry->elementary, ZORFmListMode_NoDuplicateItem);
}

HRESULT ContributeArrived(const std::vector<Arrived>& arrived) {
  bool allContribute = true;
  for (const auto& [cfs, elementary] : arrived) {
    allContribute =
        Succeeded(TrevalonContributionServices::ManageAllContributionsEFSToMove(elementary, cfs)) &&
        allContribute;
  }
  return allContribute ? S_OK : E_FAIL;
}

HRESULT InitAfterMove(const std::vector<Moved>& moved, const ZORFMChangePositionInfos& infos) {
  bool allInitialised = true;
  MovedSelection selection(infos);
  for (const auto& [element, oldBody, changedBody, oldPlace] : moved) {
    if (!oldBody) continue;
    const auto context =
        changedBody ? ZORIFmInit::FMMoveContext_OtherFuncBody : ZORIFmInit::FMMoveContext_SameFuncBody;
    allInitialised =
        Succeeded(InitAllAfterMove(element, selection, context, oldBody, TrevalonPrepareFuncBody_Default)) &&
        allInitialised;
  }
  return allInitialised ? S_OK : E_FAIL;
}

// Lists of the record that are filled anew for each element, and gathered for the whole move.
constexpr WeakList ZORFMChangePositionInfos::*Findings[] = {
    &ZORFMChangePositionInfos::EFSToMove,
    &ZORFMChangePositionInfos::MovedElements,
    &ZORFMChangePositionInfos::RefusedElements,
    &ZORFMChangePositionInfos::BlockingModifiedFeatures,
    &ZORFMChangePositionInfos::BlockingLocalModifiers,
    &ZORFMChangePositionInfos::FurtherElements1,
    &ZORFMChangePositionInfos::FurtherElements2,
    &ZORFMChangePositionInfos::AuthorizedEFS,
    &ZORFMChangePositionInfos::RefusedEFS,
    &ZORFMChangePositionInfos::UndecidedEFS,
    &ZORFMChangePositionInfos::ImpactedBReps,
    &ZORFMChangePositionInfos::ImpactingSpecs,
    &ZORFMChangePositionInfos::ImpactingMasters,
    &ZORFMChangePositionInfos::ImpactingVisibleFeatures,
};

}  // namespace

void TrevalonChangePositionServices::AddInLocalList(ZORFMChangePositionInfos& infos,
                                                    const ZORFMChangePositionInfos& found) {
  for (const auto list : Findings) {
    Lists::AppendInList(&(found.*list), &(infos.*list), ZORFmListMode_NoDuplicateItem);
  }
}

void TrevalonChangePositionServices::RemoveAllLocalList(ZORFMChangePositionInfos& infos) {
  for (const auto list : Findings) (infos.*list).RemoveAll();
  infos.AnalysedFeatures.RemoveAll();
  infos.AnalysedBReps.RemoveAll();
  infos.Cause = "";
}

ZORBoolean TrevalonChangePositionServices::SeverErrorInChangePosition(long result, const ZORBoolean& severe,
                                                                      ZORError*& kept) {
  if (severe || result >= 0) return severe;
  ZORError* const last = ZORMbiErrorServices::GetLastError(__FILE__, __LINE__, static_cast<HRESULT>(result));
  if (!last) return FALSE;
  if (kept) ZORMbiErrorServices::ReleaseError(__FILE__, __LINE__, kept);
  kept = last;
  return dynamic_cast<ZORInputError*>(last) && std::ranges::count(SevereErrors, last->GetMsgId()) ? TRUE
                                                                                                  : FALSE;
}

HRESULT TrevalonChangePositionServices::ManageGlobalFuncSpecsBeforeChangePosition(Features& elements) {
  Features globals, others;
  if (Failed(TrevalonServices::SplitSpecsList(elements, globals, others, ZORFmFuncElemType_GlobalSpec,
                                              nullptr)) ||
      (globals.Size() && Failed(Specifications::SortGlobalFuncSpecsByPositionInSpecTree(globals)))) {
    return E_FAIL;
  }
  elements = globals;
  elements.Append(others);
  return S_OK;
}

// Moves the selected elements one after the other, each behind the one before.
class TrevalonChangePositionServices::JointMove {
 public:
  // Moves nothing yet, but refuses the `others` of the selection.
  JointMove(const Selection& selection, ZORISpecObject* target, const ZORBoolean& sameBodyOnly,
            ZORMbiPositionForInsertion position, ZORFMChangePositionInfos& infos)
      : m_target(target),
        m_sameBodyOnly(sameBodyOnly),
        m_infos(infos),
        m_reference(target),
        m_position(position),
        m_turns(ListTurns(selection.specifications)) {
    m_found.IgnoreGlobalFuncSpecPosition = infos.IgnoreGlobalFuncSpecPosition;
    Lists::AppendInList(&selection.specifications, &m_found.SelectedSpecs, ZORFmListMode_Unknown);
    infos.SelectedSpecs = m_found.SelectedSpecs;
    LeaveOutWhatStays(selection.toMove);
    for (const ZORBaseUnknown_var& other : selection.others) {
      Refuse(other, ReturnNewError(&Errors::NewError_0040_InvalidFuncElem, other, ""));
    }
    infos.RefusedElements = m_found.RefusedElements;
  }

  // `oldBody` is the body that held the element before the whole move. An element that has moved since may
  // have taken `element` along.
  void Move(const ZORISpecObject_var& element, const ZORIFunctionalBody_var& oldBody) {
    if (IsUnder(m_reference, element)) return;  // the element is the target, and others have moved into it
    ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
    RemoveAllLocalList(m_found);
    m_found.RefusedElements = m_infos.RefusedElements;
    ZORISpecObject_var leftBody, enteredBody;
    ZORICFS_var cfs;
    const KeptPlace oldPlace(element);
    // A global specification that moves first goes before the target or, in a body, to the first place; the
    // others follow it. When the target is a set that the designer made, the position stays as it is: the
    // place before this set lies outside of it.
    const bool goesFirst =
        m_moved.empty() && Specifications::IsAGlobalFuncSpec(element) && !IsAnInnerSet(m_target);
    const HRESULT result =
        ChangePosition(element, m_reference, m_sameBodyOnly, &leftBody.Receive(), &enteredBody.Receive(),
                       &cfs.Receive(), goesFirst ? ZORMbiPositionForInsertion_Before : m_position, m_found);
    if (Failed(result)) {
      Refuse(element, result);
    } else if (result != S_FALSE) {
      AddArrived(cfs, m_found.EFSToMove, m_arrived);
      m_moved.push_back({element, enteredBody ? oldBody : nullptr, !(oldBody == enteredBody), oldPlace});
      if (!m_oldBodies.Locate(leftBody)) m_oldBodies.Append(leftBody);
      m_lastBody = enteredBody;
      m_reference = element;
      m_position = ZORMbiPositionForInsertion_After;
    }
    AddInLocalList(m_infos, m_found);
  }

  // Does what can only be done when all elements have arrived, and reports those that couldn't move.
  HRESULT Finish() {
    const HRESULT contributed = ContributeArrived(m_arrived);
    TakeTurnsInNewBody();
    for (const Moved& moved : m_moved) m_infos.MovedElements.Append(moved.element.Get());
    m_found.RefusedElements = m_infos.RefusedElements;
    const HRESULT initialised = InitAfterMove(m_moved, m_found);

    if (m_moved.empty() && m_error.IsSevere()) {
      return ReturnNewError(&Errors::NewError_0045_MultiSelChangePositionKO, m_found, m_target, m_position,
                            "");
    }
    if (Failed(contributed) || Failed(initialised)) return TakeBack();
    for (const Moved& moved : m_moved) {
      if (moved.changedBody) BringPartialResults(moved.element);
    }
    if (!m_isAnyRefused) return S_OK;
    if (m_moved.empty()) return m_cause ? m_cause.PassUp() : m_error.PassUp();
    return ReturnNewError(&Errors::NewError_0041_MovePartiallySucceeded, m_infos,
                          "S_FALSE in ChangePosition");
  }

  const ZORListValZORISpecObject_var& GetOldBodies() const { return m_oldBodies; }
  ZORISpecObject_var GetNewBody() const { return m_lastBody; }

 private:
  // Puts all elements back to their old places, as the move has failed as a whole. The last error stays, as
  // it may tell why.
  HRESULT TakeBack() {
    const KeptLastError keptError;
    for (const Moved& moved : std::views::reverse(m_moved)) moved.oldPlace.TakeBack(E_FAIL);
    m_infos.MovedElements.RemoveAll();
    m_oldBodies.RemoveAll();
    m_lastBody = nullptr;
    return E_FAIL;
  }

  void TakeTurnsInNewBody() {
    FeatureSet arrived;
    for (const Moved& moved : m_moved) {
      if (moved.changedBody) arrived.Add(moved.element);
    }
    // Only results that have come to another body are put in order there. The others keep their places.
    KeepWhere(m_turns, [&](const ZORBaseUnknown_var& result) { return !!MoverOf(result, arrived); });
    TakeTurns(m_turns);
  }

  // Modifiers leave their body only with what they modify, blocks only with their chamfers. So if an element
  // can't go to the target, the others are checked as if it weren't selected, and may have to stay, too.
  void LeaveOutWhatStays(const std::vector<ZORISpecObject_var>& elements) {
    const ZORIFunctionalBody_var newBody = BodyOf(m_target);
    std::vector<ZORISpecObject_var> leaving;
    FeatureSet moving;
    for (const ZORISpecObject_var& element : elements) {
      moving.Add(element);
      if (newBody && !(BodyOf(element) == newBody)) leaving.push_back(element);
    }
    const auto leaveOutIfRefused = [&](const ZORISpecObject_var& element) {
      ZORMbiErrorServices::CleanLastError(__FILE__, __LINE__);
      const HRESULT checked = CheckChangeFuncBody(element, newBody, m_target, m_position, m_found);
      RemoveAllLocalList(m_found);
      m_found.EFSToMove.RemoveAll();
      if (Succeeded(checked)) return false;
      if (!m_cause) m_cause.Take(checked);
      m_found.SelectedSpecs = ListNotMovingWith(element, moving, m_found.SelectedSpecs);
      // Null makes the next check list again which dress-ups stay: these may be more now.
      m_found.LeftCFS = nullptr;
      return true;
    };
    while (HoldsFollowers(m_found.SelectedSpecs) && std::erase_if(leaving, leaveOutIfRefused)) {
    }
  }

  void Refuse(ZORBaseUnknown* element, HRESULT result) {
    m_isAnyRefused = true;
    m_error.Take(result);
    m_found.EFSToMove.RemoveAll();
    Lists::AppendInList(element, &m_found.RefusedElements, ZORFmListMode_NoDuplicateItem);
  }

  ZORISpecObject* const m_target;
  const ZORBoolean m_sameBodyOnly;
  ZORFMChangePositionInfos& m_infos;  // findings of the whole move
  ZORFMChangePositionInfos m_found;   // findings for one element
  ZORISpecObject_var m_reference;
  ZORMbiPositionForInsertion m_position;
  std::vector<Moved> m_moved;
  std::vector<Arrived> m_arrived;
  Features m_turns;  // results of all selected specifications, in the order of the solid
  ZORListValZORISpecObject_var m_oldBodies;
  ZORISpecObject_var m_lastBody;
  // Why the first element that was checked and refused can't go to the target. Other elements may stay only
  // because this one does.
  KeptError m_cause;
  KeptError m_error;
  bool m_isAnyRefused = false;
};

HRESULT TrevalonChangePositionServices::ChangePosition(Features& elements, ZORISpecObject* target,
                                                       const ZORBoolean& sameBodyOnly,
                                                       ZORListValZORISpecObject_var& oldBodies,
                                                       ZORISpecObject** newBody,
                                                       ZORMbiPositionForInsertion position,
                                                       ZORFMChangePositionInfos& infos) {
  if (newBody) *newBody = nullptr;
  oldBodies.RemoveAll();
  if (!target) return ArgumentError();
  Selection selection;
  if (Failed(ManageGlobalFuncSpecsBeforeChangePosition(elements)) || Failed(selection.Read(elements))) {
    return E_FAIL;
  }
  // Nothing can go into itself.
  for (const ZORISpecObject_var& element : selection.toMove) {
    if (!IsUnder(target, element)) continue;
    ReturnNewError(&Errors::NewError_0020_ChangeFuncSetKO, element.Get(), " Change Position not Authorized ");
    return E_FAIL;
  }

  JointMove move(selection, target, sameBodyOnly, position, infos);
  // All old bodies are read before the first move, which may take other elements along.
  std::vector<ZORIFunctionalBody_var> bodies;
  for (const ZORISpecObject_var& element : selection.toMove) bodies.push_back(BodyOf(element));
  for (std::size_t i = 0; i < bodies.size(); ++i) move.Move(selection.toMove[i], bodies[i]);
  const HRESULT result = move.Finish();
  oldBodies = move.GetOldBodies();
  if (newBody) *newBody = move.GetNewBody().Detach();
  return result;
}
