/*
 * Tells which results a functional specification connects to which operands, first for one object
 * and then for a specification with its children. The methods for one object mostly give neutral
 * defaults: E_NOTIMPL, S_FALSE, or S_OK with nothing added. The gathering methods pass small
 * handlers to Gather, which visits the specification itself, its internal elements and its
 * elementary specifications, while the handlers append to the caller's lists. S_FALSE isn't a
 * failure for Gather, so handlers use it for "nothing to add" and turn it into E_FAIL where a
 * child owes a result.
 */
#include "ZOREFunctionalSpecificationDescriptionAdpt.h"

#include <limits>
#include <memory>

#include "ArgumentError.h"
#include "Flags.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonInternalStatusServices.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORMbiInternalStatus.h"
#include "ZORTrace.h"

namespace {

using Description = ZORIFunctionalSpecificationDescription;
using Features = ZORListValZORBaseUnknown_var;

// Lists in step: a result, its operand, the attribute that holds it, and whose attribute it is.
struct Results {
  ZORListValZORISpecObject_var& frtcs;
  // Null when the caller asks for one operand only, as the operand would then be the same for each
  // result.
  ZORListValZORUnicodeString* operands;
  ZORListValZORISpecAttrKey_var& keys;
  Features& owners;

  void Append(const ZORISpecObject_var& frtc, const ZORUnicodeString& operand, const ZORISpecAttrKey_var& key,
              ZORBaseUnknown* owner) {
    frtcs.Append(frtc);
    if (operands) operands->Append(operand);
    keys.Append(key);
    owners.Append(owner);
  }
};

// Appends the result for the operand; S_FALSE when there is none.
HRESULT AppendResult(Description& description, const ZORUnicodeString& operand, ZORBaseUnknown* owner,
                     Results& results) {
  ZORBaseUnknown_var found;
  const HRESULT code = description.GetFunctionalResultToConnect(operand, &found.Receive());
  // Success without an object becomes S_FALSE, while a failure keeps its own code, so that callers
  // can tell the two apart.
  if (Failed(code) || !found) return Failed(code) ? code : S_FALSE;

  const ZORISpecObject_var frtc(found);
  ZORISpecAttrKey_var key;
  // Both checks stand before the append. An entry that is refused here leaves all the lists as
  // they were, and so still in step.
  if (!frtc || Failed(description.GetOutShapeAttrKey(operand, &key.Receive()))) return E_FAIL;
  results.Append(frtc, operand, key, owner);
  return S_OK;
}

// S_OK when every operand has its result.
HRESULT AppendAllResults(Description& description, ZORBaseUnknown* owner, Results& results) {
  ZORListValZORUnicodeString operands;
  // A description that can't name its operands has nothing to give. With the default
  // GetOperandsToConnect, E_NOTIMPL becomes S_FALSE here, and the walk doesn't count it as a
  // failure.
  if (Failed(description.GetOperandsToConnect(operands))) return S_FALSE;
  HRESULT code = S_OK;
  for (const ZORUnicodeString& operand : operands) {
    // Here even S_FALSE is a failure, as the description itself named the operand. The loop still
    // goes on: if the second of three operands has no result, the other two are appended and the
    // code is E_FAIL.
    if (AppendResult(description, operand, owner, results) != S_OK) code = E_FAIL;
  }
  return code;
}

HRESULT AppendKeys(Description& description, ZORBaseUnknown* owner, ZORListValZORISpecAttrKey_var& keys,
                   Features& owners) {
  // The new keys go to a list of their own first, because `keys` may already hold those of other
  // descriptions. So exactly one owner is added for each new key.
  ZORListValZORISpecAttrKey_var added;
  const HRESULT code = description.GetOutShapeAttrKeys(added);
  // Runs even if the code is a failure: GetOutShapeAttrKeys can return E_FAIL and still have found
  // some keys.
  for (const ZORISpecAttrKey_var& key : added) {
    keys.Append(key);
    owners.Append(owner);
  }
  return code;
}

// S_OK when each child was handled. A child that doesn't describe itself can't be.
template <class Handle>
HRESULT ForEachDescription(HRESULT (*list)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* specification,
                           Handle&& handle) {
  Features* listed = nullptr;
  // The returned code isn't used; only the list counts. The list belongs to this function from
  // here on, and the unique_ptr deletes it on each way out.
  list(specification, listed);
  const std::unique_ptr<Features> children(listed);
  if (!children) return S_FALSE;
  HRESULT code = S_OK;
  for (const ZORBaseUnknown_var& child : *children) {
    const ZORIFunctionalSpecificationDescription_var description(child);
    // The handler must not run without a description, so the order of the two tests matters. A
    // failing child only marks the code, and the next children still get their turn.
    if (!description || Failed(handle(*description))) code = E_FAIL;
  }
  return code;
}

// The specification itself, its internal elements and its elementary specifications, as `mode` selects them.
// No failure ends the walk: what can be had is gathered.
template <class Own, class Internal, class Elementary>
HRESULT Gather(ZORBaseUnknown* specification, unsigned int mode, Own&& own, Internal&& internal,
               Elementary&& elementary) {
  // Starts as FALSE, so that the specification's own part is left out if the question below fails
  // without an answer.
  ZORBoolean withOwn = FALSE;
  bool failed =
      Failed(TrevalonContributionServices::HasBasicContributionToManage(specification, mode, withOwn));
  // The call stands to the right of |=, so it runs even if `failed` is already set. A
  // short-circuit with || would skip it after an earlier failure.
  if (withOwn) failed |= Failed(own());

  const bool all = HasFlags(mode, ZORFmManageContribution_All);
  if (all || HasFlags(mode, ZORFmManageContribution_InternalFunctionalElement)) {
    failed |= Failed(ForEachDescription(
        &TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements, specification,
        internal));
  }
  if (all || HasFlags(mode, ZORFmManageContribution_DressupEFS)) {
    failed |= Failed(ForEachDescription(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs,
                                        specification, elementary));
  }
  // Callers see only these two codes. Neither S_FALSE nor the particular error of a handler gets
  // through.
  return failed ? E_FAIL : S_OK;
}

bool IsOneOperandEFS(Description& element) {
  const ZORIElementaryFunctionalSpecification_var efs(&element);
  // Starts as TRUE, so that only a clear answer makes the element a one-operand specification. An
  // element of another kind, or one that fails to answer, gives false.
  ZORBoolean several = TRUE;
  return efs && Succeeded(efs->IsAMultiOperandsEFS(several)) && !several;
}

}  // namespace

// Success, not E_NOTIMPL: ComputeAllOperandsToConnect also calls this for children, where a
// failing code would make the whole walk fail.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ComputeOperandsToConnect() { return S_OK; }

// Leaves the list as it is. GetAllOperandsToConnect ignores this code for the specification
// itself, but counts it as a failure for a child that it asks.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOperandsToConnect(ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}

// The code has a meaning for callers: for a functional sub result, E_NOTIMPL leads to the search
// for an inner shape instead. The pointer is cleared so that no old value is read after the
// failure.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetFunctionalResultToConnect(const ZORUnicodeString&,
                                                                                 ZORBaseUnknown** frtc) {
  if (frtc) *frtc = nullptr;
  return E_NOTIMPL;
}

// Picks from all attribute keys of the object those that IsOutShapeAttrKey accepts. They are added
// behind what the list already holds.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  const ZORISpecAttrAccess_var access(this);
  if (!access) return E_FAIL;
  ZORListValZORISpecAttrKey_var all;
  access->ListAttrKeys(all);
  HRESULT code = S_OK;
  for (const ZORISpecAttrKey_var& key : all) {
    ZORBoolean isOutShape = FALSE;
    const HRESULT asked = IsOutShapeAttrKey(access, key, isOutShape);
    // E_NOTIMPL is the answer of the default IsOutShapeAttrKey and only means that the key isn't
    // taken. Any other failure is remembered, but the remaining keys are still asked.
    if (Failed(asked) && asked != E_NOTIMPL) code = E_FAIL;
    if (isOutShape) keys.Append(key);
  }
  return code;
}

// Finds the key by way of the object: the operand gives the result, and the key wanted is the one
// whose attribute holds that same result.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOutShapeAttrKey(const ZORUnicodeString& operand,
                                                                       ZORISpecAttrKey** key) {
  if (!key || operand.IsEmpty()) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(this);
  ZORBaseUnknown_var frtc;
  ZORListValZORISpecAttrKey_var keys;
  // Not finding a key is no failure here: no access, no result and no list of keys all give S_OK
  // with a null key. Only bad arguments give an error.
  if (!access || Failed(GetFunctionalResultToConnect(operand, &frtc.Receive())) || !frtc ||
      Failed(GetOutShapeAttrKeys(keys))) {
    return S_OK;
  }
  for (ZORISpecAttrKey_var& candidate : keys) {
    ZORISpecObject_var held;
    access->GetSpecObject(candidate, 0, held.Receive());
    // The first match ends the search, so the order of the keys decides if two attributes hold the
    // same result.
    if (held && held == frtc) return HandOut(candidate, key);
  }
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey*,
                                                                      ZORBoolean& answer) {
  // A specification with out shapes has to answer this itself. Until then each question leaves a
  // trace, and GetOutShapeAttrKeys finds no keys.
  ZORTrace(ZORTraceKind::Error,
           "ZOREFunctionalSpecificationDescriptionAdpt::IsOutShapeAttrKey not correctly Overloaded ");
  answer = FALSE;
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageElementaryFunctionalSpecifications(
    ZORBoolean& answer, unsigned int) {
  answer = FALSE;
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ComputeAllOperandsToConnect(unsigned int mode) {
  const auto compute = [](Description& child) { return child.ComputeOperandsToConnect(); };
  return Gather(
      this, mode, [&] { return ComputeOperandsToConnect(); }, compute, compute);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllOperandsToConnect(
    ZORListValZORUnicodeString& operands, unsigned int mode) {
  const auto append = [&](Description& child) { return child.GetOperandsToConnect(operands); };
  // The specification's own code is dropped, so having no operands itself doesn't make the call
  // fail. Internal elements that are elementary specifications with one operand are passed over
  // with S_OK; the elementary handler has no such exception.
  const HRESULT code = Gather(
      this, mode,
      [&] {
        GetOperandsToConnect(operands);
        return S_OK;
      },
      [&](Description& child) { return IsOneOperandEFS(child) ? S_OK : append(child); }, append);
  // Works on the whole list, including what the caller had in it before. If the specification
  // tells A and a child tells A and B, A, A, B becomes A, B.
  operands.RemoveDuplicates();
  return code;
}

// Unlike the operands, the keys aren't freed of duplicates: each key shares its position with its
// owner, and removing from one list alone would break the pairs.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllOutShapeAttrKeys(
    ZORListValZORISpecAttrKey_var& keys, Features& owners, unsigned int mode) {
  const auto append = [&](Description& child) { return AppendKeys(child, &child, keys, owners); };
  return Gather(
      this, mode, [&] { return append(*this); }, append, append);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects(
    const ZORUnicodeString& operand, ZORListValZORISpecObject_var& frtcs, ZORListValZORISpecAttrKey_var& keys,
    Features& owners, unsigned int mode) {
  Results results{frtcs, nullptr, keys, owners};
  // An element that doesn't know the operand has nothing to add.
  const auto append = [&](Description& child) {
    ZORBaseUnknown_var frtc;
    // Only the code matters here; AppendResult asks again for the object and finds its key.
    const HRESULT known = child.GetFunctionalResultToConnect(operand, &frtc.Receive());
    return Failed(known) ? S_OK : AppendResult(child, operand, &child, results);
  };
  // A child that answers with success but without an object gives S_FALSE, which becomes E_FAIL
  // here. The specification itself uses `append` directly, so for it the same answer is no
  // failure.
  const auto appendOfChild = [&](Description& child) {
    const HRESULT code = append(child);
    return code == S_FALSE ? E_FAIL : code;
  };
  return Gather(
      this, mode, [&] { return append(*this); }, appendOfChild, appendOfChild);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects(
    ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString& operands,
    ZORListValZORISpecAttrKey_var& keys, Features& owners, unsigned int mode) {
  Results results{frtcs, &operands, keys, owners};
  return Gather(
      this, mode, [&] { return AppendAllResults(*this, this, results); },
      [&](Description& child) {
        // An internal element walks its own children in turn, with the same mode and into the same
        // lists. An elementary specification below gives only its own results.
        return child.GetAllFunctionalResultToConnects(frtcs, operands, keys, owners, mode);
      },
      [&](Description& child) { return AppendAllResults(child, &child, results); });
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetDefaultCFS(ZORUnicodeString& catalog,
                                                                  ZORUnicodeString& type) {
  catalog = type = "";
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetDefaultCFSInfos(ZORUnicodeString& catalog,
                                                                       ZORUnicodeString& type,
                                                                       int& minVersion, int& maxVersion) {
  // Without a narrower choice, the range goes from 0 to the largest int. It is set before
  // GetDefaultCFS is asked, so it holds even when that returns a failure.
  minVersion = 0;
  maxVersion = std::numeric_limits<int>::max();
  return GetDefaultCFS(catalog, type);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetCFSConnections(Features&) { return S_OK; }

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var&) {
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::IsValidOrviParameterForEdition(ZORBaseUnknown* object,
                                                                                   ZORISpecAttrKey* key,
                                                                                   ZORBoolean& valid) const {
  valid = FALSE;
  // The codes tell two cases apart: E_FAIL for a missing object or key, E_NOTIMPL for a proper
  // question that has no answer here. `valid` is FALSE in both.
  return object && key ? E_NOTIMPL : E_FAIL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetExternalFuncBodyAttrKeys(
    ZORListValZORISpecAttrKey_var&) {
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetContextualChildren(Features&) { return S_OK; }

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetListOfDimensioningFeatures(Features** features,
                                                                                  const ZORUnicodeString&) {
  if (!features) return ArgumentError();
  // A list that the caller brings is emptied but not deleted, and a null list stays null. S_FALSE
  // says that there are no such features.
  if (*features) (*features)->RemoveAll();
  return S_FALSE;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetInfoForFunctionalSubResult(
    const ZORUnicodeString&, ZORUnicodeString& catalog, ZORUnicodeString& startup) const {
  catalog = "TrevalonFeatures.feat";
  startup = "FunctionalSubResultSolid";
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetInternalOutShapeAttrKeyForFuncSubResultLink(
    const ZORUnicodeString&, ZORISpecAttrKey** key) {
  if (!key) return ArgumentError();
  *key = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetInternalOperandsForFuncSubResult(
    ZORListValZORUnicodeString& operands) {
  operands.RemoveAll();
  return E_NOTIMPL;
}

unsigned int ZOREFunctionalSpecificationDescriptionAdpt::GetFuncSubResultBehavior() const { return 0; }

// This lock and the two below each read a bit of their own from the status of the object behind
// the adapter. The numbers 07, 09 and 08 don't follow the order of the methods, so take care not
// to swap them.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::InitEmptyCFSLocked(ZORBoolean& locked) const {
  return TrevalonInternalStatusServices::ReadInternalStatusBit(GetImpl(), ZORMbiInternalStatus_Appli_07,
                                                               locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageContributionsLocked(ZORBoolean& locked) const {
  return TrevalonInternalStatusServices::ReadInternalStatusBit(GetImpl(), ZORMbiInternalStatus_Appli_09,
                                                               locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ChangeBehaviorLocked(ZORBoolean& locked) const {
  return TrevalonInternalStatusServices::ReadInternalStatusBit(GetImpl(), ZORMbiInternalStatus_Appli_08,
                                                               locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::AuthorizeOptimLinkContributionToFRTC(
    unsigned int frtcStatus, ZORAttrInOut, unsigned int computedMode, unsigned int,
    ZORBoolean& authorized) const {
  const auto anyOf = [](unsigned int value, std::initializer_list<unsigned int> options) {
    return std::any_of(options.begin(), options.end(),
                       [value](unsigned int option) { return HasFlags(value, option); });
  };
  // One of these states is enough to refuse, whatever the computed mode says.
  const bool modified = anyOf(frtcStatus, {ZORFmFRTCStatus_IsLocalModifier, ZORFmFRTCStatus_IsModified,
                                           ZORFmFRTCStatus_IsSourceModified});
  const bool hasReason = anyOf(computedMode, {ZORFmOptimizeLinkContributionToFRTCMode_Deactivate,
                                              ZORFmOptimizeLinkContributionToFRTCMode_UnGhost,
                                              ZORFmOptimizeLinkContributionToFRTCMode_NoImport,
                                              ZORFmOptimizeLinkContributionToFRTCMode_IsSourceDeactivated});
  // For an unmodified result, NoScopeBody alone refuses, but NoScopeBody together with Deactivate
  // is authorized, as there is a reason. Without NoScopeBody no reason is needed. The answer is in
  // `authorized`; the code is S_OK either way.
  authorized = !modified &&
               (hasReason || !HasFlags(computedMode, ZORFmOptimizeLinkContributionToFRTCMode_NoScopeBody));
  return S_OK;
}
