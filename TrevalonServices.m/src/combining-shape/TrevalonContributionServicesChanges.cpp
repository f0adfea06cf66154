// One contribution: how it comes and goes, and the locks that keep it.
#include <memory>

#include "ArgumentError.h"
#include "Flags.h"
#include "ForEach.h"
#include "OwnerOfResult.h"
#include "TrevalonBRepServices.h"
#include "TrevalonCFEInternalServices.h"
#include "TrevalonCFEServices.h"
#include "TrevalonContributionInternalServices.h"
#include "TrevalonContributionOptimLinkServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonInternalStatusServices.h"
#include "TrevalonServices.h"
#include "UpdateTrace.h"
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"
#include "ZORMbiInternalStatus.h"

namespace {

using BReps = TrevalonBRepServices;
using Contributions = TrevalonContributionInternalServices;
using Description = ZORIFunctionalSpecificationDescription_var;
using InternalStatus = TrevalonInternalStatusServices;

// The result that a contribution brings, and its status.
HRESULT ReadResult(ZORBaseUnknown* contribution, ZORISpecObject_var& frtc, unsigned int& status) {
  return TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
}

// What AddContribution is asked for, the same for each result.
struct Request {
  ZORBaseUnknown* receiver;
  const ZORUnicodeString& operand;
  unsigned int manageMode;
  ZORFmContributionType type;
  const ZORUnicodeString* catalog;
  const ZORUnicodeString* startup;
};

// The element of the operand. Without one only empty results can be served.
ZORISpecObject_var ElementFor(const Request& request) {
  ZORISpecObject_var cfe;
  if (ZORICFS_var(request.receiver)) {
    TrevalonCFEServices::GetCFEByName(request.receiver, request.operand, &cfe.Receive());
    return cfe;
  }
  ZORBoolean isElement = FALSE;
  TrevalonCFEInternalServices::IsACFE(request.receiver, isElement, ZORFmResultType_Any);
  return isElement ? ZORISpecObject_var(request.receiver) : cfe;
}

HRESULT LinkAndDress(ZORIContribution* contribution, ZORBaseUnknown* owner, const Request& request) {
  if (Failed(TrevalonServices::HideParms(contribution))) return E_FAIL;
  unsigned int linkMode = ZORFmOptimizeLinkContributionToFRTCMode_Creation;
  if (HasFlags(request.manageMode, ZORFmManageContribution_NoOptimLinkContribution)) {
    linkMode |= ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution;
  }
  ZORISpecObject_var frtc;
  unsigned int status = 0;
  if (Failed(ReadResult(contribution, frtc, status)) ||
      Failed(TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
          owner, status, request.receiver, contribution, frtc, nullptr, linkMode, nullptr)) ||
      !frtc) {
    return S_OK;  // the contribution serves all the same
  }
  return BReps::MoveBRepColorOrAtribute(frtc, contribution, FALSE, "");
}

HRESULT AddFor(const Description& owner, ZORISpecObject* cfe, const Request& request) {
  ZORIContribution_var contribution;
  if (Failed(Contributions::CreateContribution(request.receiver, cfe, owner, request.operand, request.type,
                                               request.catalog, request.startup, &contribution.Receive()))) {
    return E_FAIL;
  }
  TraceUpdate([&] {
    ZORBoolean isInternal = FALSE;
    TrevalonCFEServices::IsInternalCFE(cfe, isInternal);
    return ZORUnicodeString(" ### Add Contribution in ") + (isInternal ? "Internal " : "") + "CFE [" +
           request.operand + "] " + Dump(contribution);
  });
  const HRESULT code = LinkAndDress(contribution, owner, request);
  if (Failed(code)) Contributions::DiscardContribution(contribution);
  return code;
}

HRESULT ReadElementarySpecifications(ZORBaseUnknown* specification,
                                     std::unique_ptr<ZORListValZORBaseUnknown_var>& all) {
  ZORListValZORBaseUnknown_var* list = nullptr;
  const HRESULT code = TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, list);
  all.reset(list);
  return Failed(code) || !all ? S_FALSE : S_OK;
}

// Results to connect know their operand; of one that doesn't, the operand is that of the contribution which
// brings it.
ZORUnicodeString OperandOf(const ZORIFunctionalResultToConnect_var& frtc) {
  ZORUnicodeString operand;
  if (Succeeded(TrevalonServices::GetOperandName(frtc, operand)) && !operand.IsEmpty()) return operand;

  const ZORBaseUnknown_var owner = OwnerOfResult(*frtc);
  ZORListValZORUnicodeString operands;
  ZORListValZORISpecObject_var contributions;
  if (owner) {
    TrevalonContributionServices::WhereAreTheContributions(owner, operands, ZORFmManageContribution_All,
                                                           &contributions);
  }
  for (int i = 1; i <= contributions.Size(); ++i) {
    ZORISpecObject_var brought;
    unsigned int status = 0;
    if (Succeeded(ReadResult(contributions[i], brought, status)) && brought == frtc) return operands[i];
  }
  return "";
}

ZORISpecObject_var ContributionToRemove(ZORBaseUnknown* element, const ZORUnicodeString& given, bool force,
                                        ZORUnicodeString& operand) {
  operand = given;
  if (!ZORIFunctionalSpecification_var(element) && !ZORIElementaryFunctionalSpecification_var(element)) {
    const ZORIFunctionalResultToConnect_var frtc(element);
    if (!frtc || !force) return nullptr;
    if (operand.IsEmpty()) operand = OperandOf(frtc);
    if (operand.IsEmpty()) return nullptr;
  }
  ZORISpecObject_var contribution;
  TrevalonContributionServices::GetContribution(element, operand, &contribution.Receive());
  return contribution;
}

using Question = HRESULT (ZORIFunctionalSpecificationDescription::*)(ZORBoolean&) const;

// Asks the specification for one of its locks; its status keeps the answer.
HRESULT MirrorLock(const Description& description, Question question, unsigned int statusBit,
                   ZORBoolean& locked) {
  locked = FALSE;
  if (Failed((description->*question)(locked))) return E_FAIL;
  return InternalStatus::ForceInternalStatusBit(description, statusBit, locked);
}

}  // namespace

HRESULT TrevalonContributionServices::AddContribution(ZORBaseUnknown* cfsOrCFE, ZORBaseUnknown* specification,
                                                      const ZORUnicodeString& operand,
                                                      unsigned int manageMode,
                                                      const ZORFmContributionType& type,
                                                      const ZORUnicodeString* catalog,
                                                      const ZORUnicodeString* startup) {
  if (!cfsOrCFE || !specification) return ArgumentError();
  const Description description(specification);
  if (!description) {
    if (!ZORIFunctionalSpecification_var(specification)) return E_FAIL;
    std::unique_ptr<ZORListValZORBaseUnknown_var> all;
    if (ReadElementarySpecifications(specification, all) != S_OK) return S_FALSE;
    return ForEach(*all, [&](ZORBaseUnknown& efs) {
      return AddContribution(cfsOrCFE, &efs, operand, manageMode, type, catalog, startup);
    });
  }

  ZORBoolean inInternal = FALSE;
  HasContributionInInternalCFE(specification, nullptr, inInternal);
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORBaseUnknown_var owners;
  description->GetAllFunctionalResultToConnects(
      operand, frtcs, keys, owners, inInternal ? ZORFmManageContribution_Basic : ZORFmManageContribution_All);
  if (!frtcs.Size() || keys.Size() != frtcs.Size() || owners.Size() != frtcs.Size()) return E_FAIL;

  const Request request{cfsOrCFE, operand, manageMode, type, catalog, startup};
  const ZORISpecObject_var cfe = ElementFor(request);
  bool all = true;
  for (int i = 1; i <= frtcs.Size(); ++i) {
    const Description owner(owners[i]);
    ZORBoolean mayStayEmpty = FALSE;
    if (!owner || !keys[i]) {
      all = false;
    } else if (cfe) {
      all = Succeeded(AddFor(owner, cfe, request)) && all;
    } else {
      TrevalonFRTCServices::IsAuthorizedEmptyFRTC(cfsOrCFE, specification, operand, owner, keys[i],
                                                  mayStayEmpty);
      all = mayStayEmpty && all;
    }
  }
  if (!all) return E_FAIL;
  return cfe ? S_OK : S_FALSE;
}

HRESULT TrevalonContributionServices::RemoveContribution(ZORBaseUnknown* element,
                                                         const ZORUnicodeString& operand, ZORBoolean force) {
  if (!element) return ArgumentError();
  ZORUnicodeString found;
  const ZORISpecObject_var contribution = ContributionToRemove(element, operand, force, found);
  if (!contribution) return S_OK;

  ZORISpecObject_var frtc;
  unsigned int status = 0;
  if (ZORIFunctionalResultToConnect_var(element)) {
    frtc = element;
  } else {
    ReadResult(contribution, frtc, status);
  }
  if (frtc && Failed(BReps::MoveBRepColorOrAtribute(contribution, frtc, FALSE, ""))) return E_FAIL;
  const ZORUnicodeString trace = TracesUpdate() ? Dump(contribution) : "";
  if (Failed(Contributions::DiscardContribution(contribution))) return E_FAIL;
  TraceUpdate([&] { return " ### Remove Contribution in CFE [" + found + "] " + trace; });
  return S_OK;
}

HRESULT TrevalonContributionServices::ForceLockManageContributionsFlag(ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  return InternalStatus::ForceInternalStatusBit(specification, ZORMbiInternalStatus_Appli_09, TRUE);
}

HRESULT TrevalonContributionServices::GetManageContributionsLockedFlag(ZORBaseUnknown* specification,
                                                                       ZORBoolean& locked) {
  locked = FALSE;
  if (!specification) return ArgumentError();
  return InternalStatus::ReadInternalStatusBit(specification, ZORMbiInternalStatus_Appli_09, locked);
}

HRESULT TrevalonContributionServices::GetManageContributionLockedAndInitEmptyCFSLockedFlags(
    ZORBaseUnknown* cfs, ZORBaseUnknown* specification, ZORBoolean& manageLocked, ZORBoolean& initEmptyLocked,
    ZORBoolean& changeBehaviorLocked) {
  manageLocked = initEmptyLocked = changeBehaviorLocked = FALSE;
  if (!cfs || !specification) return ArgumentError();
  const ZORICFS_var shape(cfs);
  if (!shape) return E_FAIL;
  ZORBoolean isEmpty = FALSE;
  if (Failed(shape->IsEmpty(isEmpty)) || !isEmpty) return S_OK;
  const Description description(specification);
  if (!description) return E_FAIL;

  using Asked = ZORIFunctionalSpecificationDescription;
  MirrorLock(description, &Asked::ChangeBehaviorLocked, ZORMbiInternalStatus_Appli_08, changeBehaviorLocked);
  const HRESULT managing =
      MirrorLock(description, &Asked::ManageContributionsLocked, ZORMbiInternalStatus_Appli_09, manageLocked);
  const HRESULT filling =
      MirrorLock(description, &Asked::InitEmptyCFSLocked, ZORMbiInternalStatus_Appli_07, initEmptyLocked);
  if (initEmptyLocked) manageLocked = TRUE;
  return Failed(managing) || Failed(filling) ? E_FAIL : S_OK;
}
