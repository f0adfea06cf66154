#include "ZOREFunctionalSpecificationDescriptionAdpt.h"

#include <limits>

#include "ArgumentError.h"
#include "ElementarySpecifications.h"
#include "Features.h"
#include "Flags.h"
#include "ForEach.h"
#include "OptionalStep.h"
#include "OwnedList.h"
#include "SubResults.h"
#include "TrevalonCFEServices.h"
#include "TrevalonCFSServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonFlags.h"
#include "TrevalonFunctionalSpecificationInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonIHInternalServices.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORICFS.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmInputHandle.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"
#include "ZORTrace.h"

namespace {

using Describer = ZORIFunctionalSpecificationDescription;
using Keys = ZORListValZORISpecAttrKey_var;

// Lists in which the entries at the same position belong together: a result, its operand, the attribute that
// holds the result, and the feature that has this attribute.
struct ListsInStep {
  ZORListValZORISpecObject_var& frtcs;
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

// Appends the result that a specification has for the operand, unless GetOutShapeAttrKey fails.
HRESULT AppendResult(Describer& describer, const ZORUnicodeString& operand, const ZORISpecObject_var& frtc,
                     ListsInStep& results) {
  if (!frtc) return S_FALSE;
  ZORISpecAttrKey_var key;
  const HRESULT told = describer.GetOutShapeAttrKey(operand, &key.Receive());
  if (Succeeded(told)) results.Append(frtc, operand, key, &describer);
  return FalseIfNotImplemented(told);
}

// Appends the results of a specification for all its operands, some of which may have none yet.
HRESULT AppendAllResults(Describer& describer, ListsInStep& results) {
  ZORListValZORUnicodeString operands;
  if (Failed(FalseIfNotImplemented(describer.GetOperandsToConnect(operands)))) return E_FAIL;
  HRESULT code = S_OK;
  for (const ZORUnicodeString& operand : operands) {
    ZORBaseUnknown_var frtc;
    if (Failed(FalseIfNotImplemented(describer.GetFunctionalResultToConnect(operand, &frtc.Receive()))) ||
        Failed(AppendResult(describer, operand, frtc, results)))
      code = E_FAIL;
  }
  return code;
}

// An operation that lists keys of a specification itself, such as GetExposedAttrKeys.
using ListKeys = HRESULT (Describer::*)(Keys& keys);
// An operation that also lists keys of what lies inside, with the owner of each key, such as
// GetAllExposedAttrKeys.
using ListAllKeys = HRESULT (Describer::*)(Keys& keys, Features& owners);

HRESULT AppendKeys(Describer& describer, ListKeys list, Keys& keys, Features& owners) {
  Keys added;
  const HRESULT code = (describer.*list)(added);
  keys.Append(added);
  for (int i = 0; i < added.Size(); ++i) owners.Append(&describer);
  return code;
}

HRESULT AppendAllKeys(Describer& describer, ListAllKeys listAll, Keys& keys, Features& owners) {
  Keys added;
  Features addedOwners;
  const HRESULT code = (describer.*listAll)(added, addedOwners);
  if (Failed(code)) return code;
  keys.Append(added);
  owners.Append(addedOwners);
  return code;
}

// Calls `handle` for the description of each child that `list` finds. S_FALSE when there are no children,
// E_FAIL when one of them has no description or couldn't be handled.
template <class Handle>
HRESULT ForEachDescription(HRESULT (*list)(ZORBaseUnknown*, Features*&), ZORBaseUnknown* specification,
                           Handle&& handle) {
  OwnedList<Features> children;
  list(specification, children.Receive());
  if (!children.Get()) return S_FALSE;
  return ForEach(*children, [&](ZORBaseUnknown& child) {
    const ZORIFunctionalSpecificationDescription_var describer(&child);
    return describer ? handle(*describer) : E_FAIL;
  });
}

// Asks the specification itself, its internal elements and its elementary specifications, as far as `mode`
// selects them. After a failure, the rest is still asked.
template <class Own, class Internal, class Elementary>
HRESULT AskSelectedParts(ZORBaseUnknown* specification, unsigned int mode, Own&& askOwn,
                         Internal&& askInternal, Elementary&& askElementary) {
  ZORBoolean withOwn = FALSE;
  bool failed =
      Failed(TrevalonContributionServices::HasBasicContributionToManage(specification, mode, withOwn));
  if (withOwn) failed |= Failed(askOwn());

  const bool all = HasFlags(mode, ZORFmManageContribution_All);
  if (all || HasFlags(mode, ZORFmManageContribution_InternalFunctionalElement)) {
    failed |= Failed(ForEachDescription(
        &TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements, specification,
        askInternal));
  }
  if (all || HasFlags(mode, ZORFmManageContribution_DressupEFS)) {
    failed |= Failed(ForEachDescription(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs,
                                        specification, askElementary));
  }
  return failed ? E_FAIL : S_OK;
}

// The keys of the specification itself, of its internal elements and of its elementary specifications.
HRESULT GatherKeys(Describer& specification, ListKeys list, ListAllKeys listAll, Keys& keys,
                   Features& owners) {
  const auto append = [&](Describer& child) { return AppendAllKeys(child, listAll, keys, owners); };
  const HRESULT parts[] = {
      ZORISpecAttrAccess_var(&specification) ? AppendKeys(specification, list, keys, owners) : E_FAIL,
      ForEachDescription(
          &TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements,
          &specification, append),
      ForEachDescription(&TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs, &specification, append),
  };
  return std::ranges::all_of(parts, Succeeded) ? S_OK : E_FAIL;
}

// Appends a key with its owner, unless the first entry with this key has the same owner.
void AppendKeyOnce(const ZORISpecAttrKey_var& key, ZORBaseUnknown* owner, Keys& keys, Features& owners) {
  const int listed = keys.Locate(key);
  if (!key || (listed && owners[listed] == owner)) return;
  keys.Append(key);
  owners.Append(owner);
}

HRESULT GatherKeysOfInputHandles(ZORBaseUnknown* specification, Keys& keys, Features& owners) {
  OwnedList<Features> handles;
  TrevalonIHInternalServices::GetListOfInputHandles(specification, handles.Receive());
  if (!handles.Size()) return S_OK;
  bool any = false;
  for (const ZORBaseUnknown_var& object : handles) {
    const ZORIFmInputHandle_var handle(object);
    Keys exposed;
    if (!handle || Failed(handle->GetExposedAttrKeys(exposed))) continue;
    any = true;
    for (const ZORISpecAttrKey_var& key : exposed) AppendKeyOnce(key, handle, keys, owners);
  }
  return any ? S_OK : E_FAIL;
}

bool IsOneOperandEFS(Describer& element) {
  const ZORIElementaryFunctionalSpecification_var efs(&element);
  ZORBoolean several = TRUE;
  return efs && Succeeded(efs->IsAMultiOperandsEFS(several)) && !several;
}

}  // namespace

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ComputeOperandsToConnect() { return S_OK; }

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOperandsToConnect(ZORListValZORUnicodeString&) {
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetFunctionalResultToConnect(const ZORUnicodeString&,
                                                                                 ZORBaseUnknown** frtc) {
  if (frtc) *frtc = nullptr;
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOutShapeAttrKeys(ZORListValZORISpecAttrKey_var& keys) {
  const ZORISpecAttrAccess_var access(this);
  if (!access) return E_FAIL;
  ZORListValZORISpecAttrKey_var all;
  access->ListAttrKeys(all);
  HRESULT code = S_OK;
  for (const ZORISpecAttrKey_var& key : all) {
    ZORBoolean isOutShape = FALSE;
    const HRESULT asked = IsOutShapeAttrKey(access, key, isOutShape);
    if (Failed(asked) && asked != E_NOTIMPL) code = E_FAIL;
    if (isOutShape) keys.Append(key);
  }
  return code;
}

// Finds the attribute that holds the operand's result. S_OK with null when there is no such result, or when
// the type doesn't tell its results.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetOutShapeAttrKey(const ZORUnicodeString& operand,
                                                                       ZORISpecAttrKey** key) {
  if (!key || operand.IsEmpty()) return ArgumentError();
  *key = nullptr;
  const ZORISpecAttrAccess_var access(this);
  ZORBaseUnknown_var frtc;
  ZORListValZORISpecAttrKey_var keys;
  if (!access || Failed(GetFunctionalResultToConnect(operand, &frtc.Receive())) || !frtc ||
      Failed(GetOutShapeAttrKeys(keys))) {
    return S_OK;
  }
  for (ZORISpecAttrKey_var& candidate : keys) {
    ZORISpecObject_var held;
    access->GetSpecObject(candidate, 0, held.Receive());
    if (held && held == frtc) return HandOut(candidate, key);
  }
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::IsOutShapeAttrKey(ZORISpecAttrAccess*, ZORISpecAttrKey*,
                                                                      ZORBoolean& answer) {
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
  const auto compute = [](Describer& child) { return child.ComputeOperandsToConnect(); };
  return AskSelectedParts(
      this, mode, [&] { return ComputeOperandsToConnect(); }, compute, compute);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllOperandsToConnect(
    ZORListValZORUnicodeString& operands, unsigned int mode) {
  const auto append = [&](Describer& child) {
    return FalseIfNotImplemented(child.GetOperandsToConnect(operands));
  };
  const HRESULT code = AskSelectedParts(
      this, mode, [&] { return append(*this); },
      [&](Describer& child) { return IsOneOperandEFS(child) ? S_OK : append(child); }, append);
  operands.RemoveDuplicates();
  return code;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllOutShapeAttrKeys(
    ZORListValZORISpecAttrKey_var& keys, Features& owners, unsigned int mode) {
  const auto append = [&](Describer& child) {
    return AppendKeys(child, &Describer::GetOutShapeAttrKeys, keys, owners);
  };
  return AskSelectedParts(
      this, mode, [&] { return append(*this); }, append, append);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects(
    const ZORUnicodeString& operand, ZORListValZORISpecObject_var& frtcs, ZORListValZORISpecAttrKey_var& keys,
    Features& owners, unsigned int mode) {
  ListsInStep results{frtcs, nullptr, keys, owners};
  // Appends the result of one specification. Without a result, nothing is appended. That is a failure only
  // when the specification has answered S_OK.
  const auto append = [&](Describer& describer) {
    ZORBaseUnknown_var frtc;
    const HRESULT told = describer.GetFunctionalResultToConnect(operand, &frtc.Receive());
    if (Failed(AppendResult(describer, operand, frtc, results))) return E_FAIL;
    return told == S_OK && !frtc ? E_FAIL : S_OK;
  };
  return AskSelectedParts(
      this, mode, [&] { return append(*this); }, append, append);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnects(
    ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString& operands,
    ZORListValZORISpecAttrKey_var& keys, Features& owners, unsigned int mode) {
  ListsInStep results{frtcs, &operands, keys, owners};
  return AskSelectedParts(
      this, mode, [&] { return AppendAllResults(*this, results); },
      [&](Describer& child) {
        // An internal element may itself hold others.
        return child.GetAllFunctionalResultToConnects(frtcs, operands, keys, owners, mode);
      },
      [&](Describer& child) { return AppendAllResults(child, results); });
}

// Lists the results for the operands of `cfs` that imports can take over. Operands without result may be
// listed, too, with null.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllFunctionalResultToConnectsToImport(
    ZORICFS* cfs, ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString& operands,
    ZORListValZORISpecAttrKey_var& keys, Features& owners) {
  ListsInStep results{frtcs, &operands, keys, owners};
  ZORListValZORUnicodeString described;
  ZORListValZORUnicodeString importable;
  if (!ZORISpecAttrAccess_var(this) ||
      Failed(TrevalonCFSServices::GetCFSOperandsName(cfs, ZORICFSInfos::FM_CFSOperandsContext_ImportSource,
                                                     importable)) ||
      Failed(TrevalonCFSServices::GetCFSListOperands(cfs, described))) {
    return E_FAIL;
  }
  // The specification may still hold a result for an operand that it has lost. Such a result doesn't count.
  ZORListValZORUnicodeString own;
  const bool tellsOwn = Succeeded(GetOperandsToConnect(own));
  for (const ZORUnicodeString& operand : described) {
    if (!importable.Locate(operand)) continue;
    ZORBaseUnknown_var frtc;
    ZORISpecAttrKey_var key;
    const bool isOwn = tellsOwn && own.Locate(operand);
    const HRESULT told =
        !tellsOwn || isOwn ? GetFunctionalResultToConnect(operand, &frtc.Receive()) : S_FALSE;
    const HRESULT found = GetOutShapeAttrKey(operand, &key.Receive());
    // An elementary specification with a single operand only tells the key for this operand. The other
    // operands are listed, too, as the specification may get one of them later.
    const bool fits = Succeeded(found) || IsOneOperandEFS(*this);
    if (isOwn && Failed(FalseIfNotImplemented(frtc && !fits ? found : told))) {
      // For now, the specification can't tell its result, or the attribute that holds the result.
      results.Append(nullptr, operand, key, nullptr);
    } else if (fits) {
      results.Append(frtc, operand, key, this);
    }
  }
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetDefaultCFS(ZORUnicodeString& catalog,
                                                                  ZORUnicodeString& type) {
  catalog = type = "";
  return E_NOTIMPL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetDefaultCFSInfos(ZORUnicodeString& catalog,
                                                                       ZORUnicodeString& type,
                                                                       int& minVersion, int& maxVersion) {
  minVersion = 0;
  maxVersion = std::numeric_limits<int>::max();
  return GetDefaultCFS(catalog, type);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetCFSConnections(Features&) { return S_OK; }

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetExposedAttrKeys(ZORListValZORISpecAttrKey_var&) {
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllExposedAttrKeys(ZORListValZORISpecAttrKey_var& keys,
                                                                          Features& owners) {
  const HRESULT gathered =
      GatherKeys(*this, &Describer::GetExposedAttrKeys, &Describer::GetAllExposedAttrKeys, keys, owners);
  const HRESULT ofHandles =
      TrevalonFlags::FM_EXPOSEDATTRKEY_IH() ? GatherKeysOfInputHandles(this, keys, owners) : S_FALSE;
  return Succeeded(gathered) && Succeeded(ofHandles) ? S_OK : E_FAIL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::IsValidOrviParameterForEdition(ZORBaseUnknown* object,
                                                                                   ZORISpecAttrKey* key,
                                                                                   ZORBoolean& valid) const {
  valid = FALSE;
  return object && key ? E_NOTIMPL : E_FAIL;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetExternalFuncBodyAttrKeys(
    ZORListValZORISpecAttrKey_var&) {
  return S_OK;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetAllExternalFuncBodyAttrKeys(
    ZORListValZORISpecAttrKey_var& keys, Features& owners) {
  return GatherKeys(*this, &Describer::GetExternalFuncBodyAttrKeys,
                    &Describer::GetAllExternalFuncBodyAttrKeys, keys, owners);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetContextualChildren(Features&) { return S_OK; }

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetListOfDimensioningFeatures(Features** features,
                                                                                  const ZORUnicodeString&) {
  if (!features) return ArgumentError();
  if (*features) (*features)->RemoveAll();
  return S_FALSE;
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageFunctionalSubResult(
    const ZORUnicodeString& operand, ZORIFunctionalSubResult* result) {
  return RegisterSubResult(*this, operand, result);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageSubResultLink(const ZORUnicodeString& operand,
                                                                        ZORIFunctionalSubResult* result,
                                                                        ZORISpecAttrKey* key) {
  return TrevalonFunctionalResultInternalServices::ManageSubResultLink(this, operand, result, key);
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

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::InitEmptyCFSLocked(ZORBoolean& locked) const {
  return TrevalonCFSServices::GetInitEmptyCFSLockedFlag(GetImpl(), locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ManageContributionsLocked(ZORBoolean& locked) const {
  return TrevalonContributionServices::GetManageContributionsLockedFlag(GetImpl(), locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::ChangeBehaviorLocked(ZORBoolean& locked) const {
  return TrevalonFRTCServices::GetChangeBehaviorLockedFlag(GetImpl(), locked);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::WithInternalCFE(ZORBoolean& with) const {
  return TrevalonCFEServices::WithInternalCFE(GetImpl(), with);
}

// Tells whether a contribution may get an optimised link to its result: then it isn't built again at each
// change of the result. Modifiers and modified features get no such link. An import whose result has no
// body gets one only if the reason is known: the import or its source is off, the import is hidden, or the
// operand isn't imported.
HRESULT ZOREFunctionalSpecificationDescriptionAdpt::AuthorizeOptimLinkContributionToFRTC(
    unsigned int frtcStatus, ZORAttrInOut, unsigned int computedMode, unsigned int,
    ZORBoolean& authorized) const {
  const auto anyOf = [](unsigned int value, std::initializer_list<unsigned int> options) {
    return std::any_of(options.begin(), options.end(),
                       [value](unsigned int option) { return HasFlags(value, option); });
  };
  const bool modified = anyOf(frtcStatus, {ZORFmFRTCStatus_IsLocalModifier, ZORFmFRTCStatus_IsModified,
                                           ZORFmFRTCStatus_IsSourceModified});
  const bool mayLackBody = anyOf(computedMode, {ZORFmOptimizeLinkContributionToFRTCMode_Deactivate,
                                                ZORFmOptimizeLinkContributionToFRTCMode_Ghost,
                                                ZORFmOptimizeLinkContributionToFRTCMode_NoImport,
                                                ZORFmOptimizeLinkContributionToFRTCMode_IsSourceDeactivated});
  authorized = !modified &&
               (mayLackBody || !HasFlags(computedMode, ZORFmOptimizeLinkContributionToFRTCMode_NoScopeBody));
  return S_OK;
}

// --- For derived classes ---

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::CreateElementaryFuncSpecAndFRTC(
    const ZORUnicodeString& operand, const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
    ZORIElementaryFunctionalSpecification** efs) {
  return MakeElementarySpecification(this, operand, catalog, startup, efs);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::RemoveElementaryFuncSpecAndFRTC(
    ZORIElementaryFunctionalSpecification* efs) {
  return TrevalonFunctionalSpecificationServices::RemoveElementaryFuncSpecAndFRTC(this, efs);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetListOfElementaryFuncSpecs(Features*& efs) {
  return TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(this, efs);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetListOfInputHandles(Features*& handles) {
  return TrevalonIHInternalServices::GetListOfInputHandles(this, handles);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::GetListOfInternalFunctionalElements(Features*& elements) {
  return TrevalonFunctionalSpecificationInternalServices::GetListOfInternalFunctionalElements(this, elements);
}

HRESULT ZOREFunctionalSpecificationDescriptionAdpt::HasBasicContributionToManage(unsigned int mode,
                                                                                 ZORBoolean& has) {
  return TrevalonContributionServices::HasBasicContributionToManage(this, mode, has);
}
