#include "TrevalonFRTCServices.h"

#include <memory>

#include "Ancestors.h"
#include "ArgumentError.h"
#include "Flags.h"
#include "HostFrame.h"
#include "KeyNamed.h"
#include "TrevalonBasicServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFunctionalSpecificationServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonKeysServices.h"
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
#include "ZORMbiInternalStatus.h"

namespace {

using Description = ZORIFunctionalSpecificationDescription_var;
using SpecStatus = TrevalonFunctionalSpecificationServices;

// Lists in step with each other.
struct Results {
  ZORListValZORISpecObject_var frtcs{};
  ZORListValZORUnicodeString operands{};
  ZORListValZORISpecAttrKey_var keys{};
  ZORListValZORBaseUnknown_var owners{};

  bool AreInStep() const {
    const int size = frtcs.Size();
    return operands.Size() == size && keys.Size() == size && owners.Size() == size;
  }
  void Append(const Results& more) {
    frtcs.Append(more.frtcs);
    if (!more.AreInStep()) return;
    operands.Append(more.operands);
    keys.Append(more.keys);
    owners.Append(more.owners);
  }
  HRESULT AskFor(ZORIFunctionalSpecificationDescription* description, unsigned int mode) {
    return description->GetAllFunctionalResultToConnects(frtcs, operands, keys, owners, mode);
  }
};

// A specification that doesn't describe itself has the results of its elementary ones.
HRESULT AskElementarySpecifications(ZORBaseUnknown* specification, Results& results) {
  ZORListValZORBaseUnknown_var* list = nullptr;
  const HRESULT code = TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, list);
  const std::unique_ptr<ZORListValZORBaseUnknown_var> specifications(list);
  if (Failed(code) || !specifications) return S_OK;

  bool all = true;
  for (const ZORBaseUnknown_var& efs : *specifications) {
    const Description description(efs);
    Results found;
    all = description && Succeeded(found.AskFor(description, ZORFmManageContribution_All)) &&
          found.AreInStep() && all;
    results.Append(found);
  }
  return all ? S_OK : E_FAIL;
}

HRESULT AskElementarySpecification(ZORBaseUnknown* efs, Results& results) {
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORISpecAttrKey_var key;
  if (Failed(TrevalonEFSInternalServices::GetElementaryFuncSpecFRTC(efs, &frtc.Receive()))) return E_FAIL;
  TrevalonEFSInternalServices::GetElementaryFuncSpecOperandName(efs, operand);
  TrevalonEFSInternalServices::GetElementaryFuncSpecFRTCAttrKey(efs, &key.Receive());
  results.frtcs.Append(frtc);
  results.operands.Append(operand);
  results.keys.Append(key);
  results.owners.Append(efs);
  return S_OK;
}

HRESULT AskForResults(ZORBaseUnknown* element, unsigned int mode, Results& results) {
  if (const Description description(element); description) return results.AskFor(description, mode);
  if (ZORIFunctionalSpecification_var(element)) return AskElementarySpecifications(element, results);
  if (ZORIElementaryFunctionalSpecification_var(element)) return AskElementarySpecification(element, results);
  return E_FAIL;
}

bool IsElementary(ZORBaseUnknown* feature) {
  ZORBoolean isEFS = FALSE;
  ZORBoolean isImported = FALSE;
  return Succeeded(TrevalonEFSInternalServices::IsAElementaryFuncSpec(feature, isEFS, isImported)) && isEFS;
}

// What an element feeds from, whose it is, and whether that one takes part.
struct Feed {
  ZORISpecObject_var frtc;
  ZORISpecObject_var owner;
  unsigned int status = 0;
};

HRESULT ReadStatus(ZORBaseUnknown* specification, ZORBoolean check, unsigned int& status) {
  unsigned int mode = ZORFmFuncSpecStatusSearchMode_Default;
  if (check) mode |= ZORFmFuncSpecStatusSearchMode_Check;
  return SpecStatus::GetFuncSpecStatus(specification, status, mode);
}

// The contribution is linked to the specification itself: the result is that of the contribution's operand.
HRESULT FeedByOperand(ZORBaseUnknown* contribution, const ZORISpecObject_var& specification, Feed& feed) {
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

// The elementary specification decides only on what its functional specification leaves open.
HRESULT MergeEFSStatus(ZORBaseUnknown* efs, unsigned int& status) {
  unsigned int efsStatus = 0;
  if (Failed(SpecStatus::GetEFSStatus(efs, efsStatus))) return E_FAIL;
  unsigned int decided = ZORFmFRTCStatus_IsDeactivated | ZORFmFRTCStatus_IsGhost | ZORFmFRTCStatus_IsImported;
  if (HasFlags(efsStatus, ZORFmFRTCStatus_IsImported)) {
    decided |= ZORFmFRTCStatus_IsSourceDeactivated | ZORFmFRTCStatus_IsSourceModified;
  }
  status = (status & ~decided) | (efsStatus & decided);
  return S_OK;
}

HRESULT FeedOfContribution(ZORBaseUnknown* contribution, ZORBoolean check, Feed& feed) {
  const ZORISpecAttrAccess_var access(contribution);
  ZORISpecObject_var target;
  if (access) {
    access->GetSpecObject(TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(access), 0,
                          target.Receive());
  }
  const ZORISpecObject_var father = FatherOf(target);
  if (!father) return E_FAIL;

  if (!IsElementary(father) && !Description(father)) return FeedByOperand(contribution, target, feed);
  feed.frtc = target;
  feed.owner = father;
  return IsElementary(father) ? MergeEFSStatus(father, feed.status) : ReadStatus(father, check, feed.status);
}

HRESULT FeedOfElementary(ZORBaseUnknown* efs, Feed& feed) {
  ZORIFunctionalSpecification_var specification;
  if (Failed(SpecStatus::GetFunctionalSpecification(efs, &specification.Receive())) || !specification) {
    return E_FAIL;
  }
  const HRESULT code = ReadStatus(specification, FALSE, feed.status);
  if (Failed(code)) return code;
  feed.owner = ZORISpecObject_var(specification);
  if (HasFlags(feed.status, ZORFmFRTCStatus_IsDeactivated) ||
      HasFlags(feed.status, ZORFmFRTCStatus_IsGhost)) {
    return S_OK;
  }
  if (Failed(MergeEFSStatus(efs, feed.status))) return E_FAIL;
  feed.owner = ZORISpecObject_var(efs);
  return S_OK;
}

HRESULT FindFeed(ZORBaseUnknown* element, ZORBoolean check, Feed& feed) {
  if (ZORIContribution_var(element)) return FeedOfContribution(element, check, feed);
  if (IsElementary(element)) return FeedOfElementary(element, feed);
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

  ZORISpecAttrKey_var found;
  if (Failed(description->GetOutShapeAttrKey(operand, &found.Receive())) || !found) {
    found = KeyNamed(access, operand);
  }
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
  Results results;
  const HRESULT code = InHostFrame([&] { return AskForResults(element, mode, results); });
  if (Failed(code)) return E_FAIL;
  frtcs = results.frtcs;
  if (!results.AreInStep()) return E_FAIL;
  if (operands) *operands = results.operands;
  if (keys) *keys = results.keys;
  if (owners) *owners = results.owners;
  return S_OK;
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
  if (Failed(SpecStatus::GetFunctionalSpecification(element, &specification.Receive())) || !specification) {
    return E_FAIL;
  }
  const ZORIFmFuncSpecWithInternal_var withInternal(specification);
  if (!withInternal) return S_OK;
  ZORISpecObject_var found;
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
    if (frtc) {
      TrevalonBasicServices::RemoveFeature(frtc);
    } else {
      result = E_FAIL;
    }
  }
  return result;
}

HRESULT TrevalonFRTCServices::ForceLockChangeBehaviorFlag(ZORBaseUnknown* element) {
  if (!element) return ArgumentError();
  return TrevalonInternalStatusServices::ForceInternalStatusBit(element, ZORMbiInternalStatus_Appli_08, TRUE);
}

HRESULT TrevalonFRTCServices::GetChangeBehaviorLockedFlag(ZORBaseUnknown* element, ZORBoolean& locked) {
  locked = FALSE;
  if (!element) return ArgumentError();
  return Failed(TrevalonInternalStatusServices::ReadInternalStatusBit(element, ZORMbiInternalStatus_Appli_08,
                                                                      locked))
             ? E_FAIL
             : S_OK;
}
