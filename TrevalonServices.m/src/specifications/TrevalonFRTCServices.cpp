#include "TrevalonFRTCServices.h"

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "InternalStatusBits.h"
#include "KeyNamed.h"
#include "MissingClass.h"
#include "OwnedList.h"
#include "ResultsToConnect.h"
#include "Says.h"
#include "TrevalonBasicServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonServices.h"
#include "ZORFmFRTCStatus.h"
#include "ZORFmFuncSpecStatusSearchMode.h"
#include "ZORFmManageContribution.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFmFuncSpecWithInternal.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISlaveGeometry.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecObject.h"

namespace {

using Description = ZORIFunctionalSpecificationDescription_var;
using Elementary = TrevalonEFSInternalServices;
using Specifications = TrevalonFunctionalSpecificationServices;

// Results to connect, with what is known about each. Entries at the same position belong together.
struct ResultLists {
  ZORListValZORISpecObject_var frtcs{};
  ZORListValZORUnicodeString operands{};
  ZORListValZORISpecAttrKey_var keys{};
  ZORListValZORBaseUnknown_var owners{};

  void Append(const ResultLists& more) {
    frtcs.Append(more.frtcs);
    operands.Append(more.operands);
    keys.Append(more.keys);
    owners.Append(more.owners);
  }
};

HRESULT AppendResultsOf(ZORIFunctionalSpecificationDescription& description, unsigned int mode,
                        ResultLists& results) {
  ResultLists found;
  const HRESULT listed = description.GetAllFunctionalResultToConnects(found.frtcs, found.operands, found.keys,
                                                                      found.owners, mode);
  const int size = found.frtcs.Size();
  if (Failed(listed) || found.operands.Size() != size || found.keys.Size() != size ||
      found.owners.Size() != size) {
    return E_FAIL;
  }
  results.Append(found);
  return S_OK;
}

// Appends the results of the elementary specifications. This is for a specification without description,
// which can't tell its own results. S_FALSE when it has no elementary specifications.
HRESULT AppendResultsOfElementaryOnes(ZORBaseUnknown* specification, ResultLists& results) {
  OwnedList<ZORListValZORBaseUnknown_var> specifications;
  if (Elementary::GetListOfElementaryFuncSpecs(specification, specifications.Receive()) != S_OK) {
    return S_FALSE;
  }
  return ForEach(*specifications, [&](ZORBaseUnknown& efs) {
    const Description description(&efs);
    return description ? AppendResultsOf(*description, ZORFmManageContribution_All, results) : E_FAIL;
  });
}

HRESULT AppendResultOfElementary(ZORBaseUnknown* efs, ResultLists& results) {
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORISpecAttrKey_var key;
  if (Failed(Elementary::GetElementaryFuncSpecFRTC(efs, &frtc.Receive()))) return E_FAIL;
  Elementary::GetElementaryFuncSpecOperandName(efs, operand);
  Elementary::GetElementaryFuncSpecFRTCAttrKey(efs, &key.Receive());
  results.frtcs.Append(frtc);
  results.operands.Append(operand);
  results.keys.Append(key);
  results.owners.Append(efs);
  return S_OK;
}

template <class List>
void HandOutList(const List& found, bool keepsOthers, List* list) {
  if (!list) return;
  if (!keepsOthers) list->RemoveAll();
  list->Append(found);
}

// The attribute that holds the specification's result for the operand. If the description doesn't tell it,
// this is the attribute with the operand's name, provided that it is meant for a result.
ZORISpecAttrKey_var ResultKeyFor(const ZORUnicodeString& operand,
                                 ZORIFunctionalSpecificationDescription& description,
                                 ZORISpecAttrAccess* access) {
  ZORISpecAttrKey_var toldKey;
  if (Succeeded(description.GetOutShapeAttrKey(operand, &toldKey.Receive())) && toldKey) return toldKey;
  const ZORISpecAttrKey_var namedKey = KeyNamed(access, operand);
  ZORBoolean isForAResult = FALSE;
  if (namedKey) description.IsOutShapeAttrKey(access, namedKey, isForAResult);
  return isForAResult ? namedKey : nullptr;
}

// A result that feeds an element of the combining shape, its specification, and the status of this
// specification.
struct Feed {
  ZORISpecObject_var frtc;
  ZORISpecObject_var owner;
  unsigned int status = 0;
};

HRESULT ReadStatus(ZORBaseUnknown* specification, ZORBoolean check, unsigned int& status) {
  unsigned int mode = ZORFmFuncSpecStatusSearchMode_Default;
  if (check) mode |= ZORFmFuncSpecStatusSearchMode_Check;
  return Specifications::GetFuncSpecStatus(specification, status, mode);
}

// Finds the result behind a contribution that is linked to the whole specification: the specification's
// result for the contribution's operand.
HRESULT FindFeedByOperand(ZORBaseUnknown* contribution, const ZORISpecObject_var& specification, Feed& feed) {
  const Description description(specification);
  ZORUnicodeString operand;
  ZORBaseUnknown_var frtc;
  if (!description || Failed(TrevalonServices::GetOperandName(contribution, operand)) ||
      Failed(description->GetFunctionalResultToConnect(operand, &frtc.Receive()))) {
    return E_FAIL;
  }
  feed.frtc = frtc;
  feed.owner = specification;
  return ReadStatus(specification, FALSE, feed.status);
}

// Merges the status of an elementary specification into `status`, which is 0 or the status of the functional
// specification around it. The status of the elementary one alone tells whether the result is off, hidden or
// imported. The result counts as modified when either status says so.
HRESULT MergeEFSStatus(ZORBaseUnknown* efs, unsigned int& status) {
  unsigned int efsStatus = 0;
  if (Failed(Specifications::GetEFSStatus(efs, efsStatus))) return E_FAIL;
  unsigned int decidedByEFS =
      ZORFmFRTCStatus_IsDeactivated | ZORFmFRTCStatus_IsGhost | ZORFmFRTCStatus_IsImported;
  if (HasFlags(efsStatus, ZORFmFRTCStatus_IsImported)) {
    decidedByEFS |= ZORFmFRTCStatus_IsSourceDeactivated | ZORFmFRTCStatus_IsSourceModified;
  }
  status = (status & ~decidedByEFS) | (efsStatus & (decidedByEFS | ZORFmFRTCStatus_IsModified));
  return S_OK;
}

HRESULT FindFeedOfContribution(ZORBaseUnknown* contribution, ZORBoolean check, Feed& feed) {
  // A contribution is linked to a result or, in place of it, to the whole specification.
  const ZORISpecObject_var target = ContributedFeature(contribution);
  const ZORISpecObject_var father = FatherOf(target);
  if (!father) return E_FAIL;

  if (!Elementary::IsElementary(father) && !ZORIFunctionalSpecification_var(father))
    return FindFeedByOperand(contribution, target, feed);
  feed.frtc = target;
  feed.owner = father;
  if (!Elementary::IsElementary(father)) return ReadStatus(father, check, feed.status);
  const HRESULT code = MergeEFSStatus(father, feed.status);
  // When an import is hidden, so are its elementary specifications. But their shapes are still combined
  // inside the import: so for contributions inside, they don't count as hidden.
  if (Says(&TrevalonCFEServices::IsInInternalCFE, contribution, nullptr))
    feed.status &= ~static_cast<unsigned int>(ZORFmFRTCStatus_IsGhost);
  return code;
}

HRESULT FindFeedOfElementary(ZORBaseUnknown* efs, Feed& feed) {
  ZORIFunctionalSpecification_var specification;
  if (Failed(Specifications::GetFunctionalSpecification(efs, &specification.Receive())) || !specification) {
    return E_FAIL;
  }
  const HRESULT code = ReadStatus(specification, FALSE, feed.status);
  if (Failed(code)) return code;
  feed.owner = ZORISpecObject_var(specification);
  // When the whole specification is off or hidden, the status of its elementary ones doesn't matter.
  if (HasFlags(feed.status, ZORFmFRTCStatus_IsDeactivated) ||
      HasFlags(feed.status, ZORFmFRTCStatus_IsGhost)) {
    return S_OK;
  }
  if (Failed(MergeEFSStatus(efs, feed.status))) return E_FAIL;
  feed.owner = ZORISpecObject_var(efs);
  return S_OK;
}

// Finds the result behind a contribution, or behind what a contribution makes. For an elementary
// specification, only owner and status are found.
HRESULT FindFeed(ZORBaseUnknown* element, ZORBoolean check, Feed& feed) {
  if (ZORIContribution_var(element)) return FindFeedOfContribution(element, check, feed);
  if (Elementary::IsElementary(element)) return FindFeedOfElementary(element, feed);
  const ZORISlaveGeometry_var slave(element);
  const ZORISpecObject_var master = slave ? slave->IsSlaveTo() : ZORISpecObject_var();
  return master ? FindFeed(master, check, feed) : E_FAIL;
}

}  // namespace

HRESULT TrevalonFRTCServices::GetFunctionalResultToConnect(ZORBaseUnknown* specification,
                                                           const ZORUnicodeString& operand,
                                                           ZORISpecObject** frtc, ZORISpecAttrKey** key) {
  if (key) *key = nullptr;
  if (!specification || !frtc) return ArgumentError();
  *frtc = nullptr;
  const Description description(specification);
  const ZORISpecAttrAccess_var access(specification);
  if (!description || !access) return E_FAIL;

  ZORISpecAttrKey_var found = ResultKeyFor(operand, *description, access);
  if (!found) return E_FAIL;
  access->GetSpecObject(found, 0, *frtc);
  if (key) *key = found.Detach();
  return S_OK;
}

HRESULT TrevalonFRTCServices::GetFunctionalResultToConnect(ZORBaseUnknown* element, ZORISpecObject** frtc,
                                                           unsigned int& status, ZORBoolean check,
                                                           ZORISpecObject** owner) {
  status = 0;
  if (owner) *owner = nullptr;
  if (!element || !frtc) return ArgumentError();
  *frtc = nullptr;

  Feed feed;
  const HRESULT code = InHostFrame([&] { return FindFeed(element, check, feed); });
  // After a failure, the caller still gets what was read of the status.
  status = feed.status;
  if (Failed(code)) return code;
  *frtc = feed.frtc.Detach();
  if (owner) *owner = feed.owner.Detach();
  return code;
}

HRESULT TrevalonFRTCServices::GetAllFunctionalResultToConnects(
    ZORBaseUnknown* element, ZORListValZORISpecObject_var& frtcs, ZORListValZORUnicodeString* operands,
    ZORListValZORISpecAttrKey_var* keys, ZORListValZORBaseUnknown_var* owners, unsigned int mode) {
  if (!element) return ArgumentError();
  const Description description(element);
  const bool isSpecification = description || ZORIFunctionalSpecification_var(element);
  ResultLists found;
  const HRESULT code = InHostFrame([&] {
    if (description) return AppendResultsOf(*description, mode, found);
    if (isSpecification) return AppendResultsOfElementaryOnes(element, found);
    return ZORIElementaryFunctionalSpecification_var(element) ? AppendResultOfElementary(element, found)
                                                              : E_FAIL;
  });
  // S_FALSE: there are no elementary specifications. The lists stay as they are then.
  if (code != S_OK) return Failed(code) ? E_FAIL : S_OK;
  // Results of a specification replace what the caller's lists held. The single result of an elementary
  // specification without description is appended to these lists.
  const bool keepsOthers = !isSpecification;
  HandOutList(found.frtcs, keepsOthers, &frtcs);
  HandOutList(found.operands, keepsOthers, operands);
  HandOutList(found.keys, keepsOthers, keys);
  HandOutList(found.owners, keepsOthers, owners);
  return S_OK;
}

HRESULT TrevalonFRTCServices::CheckTellsResults(ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  if (Description(specification) || !ZORIFunctionalSpecification_var(specification)) return S_OK;
  ZORListValZORISpecObject_var components;
  ZORISpecObject_var(specification)->ListComponents(components);
  if (std::ranges::none_of(components, IsAResultToConnect)) return S_OK;
  return ReturnMissingApplication(specification);
}

HRESULT TrevalonFRTCServices::IsAFRTC(ZORBaseUnknown* object, ZORBoolean& answer,
                                      ZORIFunctionalSpecificationDescription** description) {
  return IsAFRTC(object, ZORFmResultType_Any, answer, description);
}

HRESULT TrevalonFRTCServices::IsAFRTC(ZORBaseUnknown* object, const ZORFmResultType& type, ZORBoolean& answer,
                                      ZORIFunctionalSpecificationDescription** description) {
  answer = FALSE;
  if (description) *description = nullptr;
  if (!object) return ArgumentError();
  if (Failed(TrevalonFRTCInternalServices::IsAFunctionalResultToConnect(object, answer, type))) return E_FAIL;
  if (!answer || !description) return S_OK;
  Description found = AncestorOf<ZORIFunctionalSpecificationDescription>(object);
  return found ? HandOut(found, description) : E_FAIL;
}

HRESULT TrevalonFRTCServices::GetInternalGenerator(ZORBaseUnknown* element, ZORISpecObject** generator) {
  if (!element || !generator) return ArgumentError();
  *generator = nullptr;
  ZORIFunctionalSpecification_var specification;
  if (Failed(Specifications::GetFunctionalSpecification(element, &specification.Receive())) ||
      !specification) {
    return E_FAIL;
  }
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  if (!withInternal) return S_OK;
  ZORISpecObject_var found;
  // When the specification names the result itself as its generator, no feature inside makes the result.
  if (Failed(withInternal->GetInternalGeneratorFeature(ZORISpecObject_var(element), &found.Receive())) ||
      !found || found->IsEqual(element)) {
    return E_FAIL;
  }
  return HandOut(found, generator);
}

HRESULT TrevalonFRTCServices::RemoveFRTCs(ZORBaseUnknown* specification,
                                          const ZORListValZORUnicodeString* operands) {
  if (!specification) return ArgumentError();
  if (!operands || !operands->Size()) return S_FALSE;
  HRESULT result = S_OK;
  for (const ZORUnicodeString& operand : *operands) {
    ZORISpecObject_var frtc;
    GetFunctionalResultToConnect(specification, operand, &frtc.Receive());
    // The contribution goes first, as it is found through the result.
    if (frtc && Succeeded(TrevalonContributionServices::RemoveContribution(frtc, "", TRUE))) {
      TrevalonBasicServices::RemoveFeature(frtc);
      // The specification must be updated again, as that tells imports of the change.
      TrevalonBasicServices::SwapNotUpToDate(specification);
    } else {
      result = E_FAIL;
    }
  }
  return result;
}

HRESULT TrevalonFRTCServices::ForceLockChangeBehaviorFlag(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return TrevalonInternalStatusServices::ForceInternalStatusBit(element, status_bit::OperandsLocked, TRUE);
}

HRESULT TrevalonFRTCServices::GetChangeBehaviorLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked) {
  locked = FALSE;
  if (!element) return ArgumentError();
  return Failed(TrevalonInternalStatusServices::ReadInternalStatusBit(element, status_bit::OperandsLocked,
                                                                      locked))
             ? E_FAIL
             : S_OK;
}
