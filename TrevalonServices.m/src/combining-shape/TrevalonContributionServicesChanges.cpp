// Adds and removes single contributions, and reads the locks by which a specification forbids such changes.
#include "Answers.h"
#include "ArgumentError.h"
#include "FeatureSet.h"
#include "FedOperands.h"
#include "Flags.h"
#include "ForEach.h"
#include "HostFrame.h"
#include "InternalStatusBits.h"
#include "OwnedList.h"
#include "Says.h"
#include "TopicTrace.h"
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
#include "ZORFmManageContribution.h"
#include "ZORFmOptimizeLinkContributionToFRTCMode.h"
#include "ZORICFS.h"
#include "ZORIContribution.h"
#include "ZORIElementaryFunctionalSpecification.h"
#include "ZORIFunctionalResultToConnect.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrKey.h"

namespace {

using Description = ZORIFunctionalSpecificationDescription_var;
using InternalContributions = TrevalonContributionInternalServices;
using InternalStatus = TrevalonInternalStatusServices;

// Arguments of AddContribution that are the same for each result.
struct Request {
  ZORBaseUnknown* receiver;
  const ZORUnicodeString& operand;
  unsigned int manageMode;
  ZORFmContributionType type;
  const ZORUnicodeString* catalog;
  const ZORUnicodeString* startup;
  ZORBaseUnknown* cfs;
};

// The element that takes contributions to the operand, or null. If it is null, AddContribution makes no
// contribution, and fails unless all results may stay empty.
ZORISpecObject_var ElementFor(const Request& request) {
  ZORISpecObject_var cfe;
  if (ZORICFS_var(request.receiver)) {
    TrevalonCFEServices::GetCFEByName(request.receiver, request.operand, &cfe.Receive());
    return cfe;
  }
  const bool isElement = Says(&TrevalonCFEInternalServices::IsACFE, request.receiver, ZORFmResultType_Any);
  return isElement ? ZORISpecObject_var(request.receiver) : cfe;
}

// Decides how the new contribution is linked to its result, and gives it the colours of this result.
HRESULT LinkAndColour(ZORIContribution* contribution, ZORBaseUnknown* owner, const Request& request) {
  if (Failed(TrevalonServices::HideParms(contribution))) return E_FAIL;
  unsigned int linkMode = ZORFmOptimizeLinkContributionToFRTCMode_Creation;
  if (HasFlags(request.manageMode, ZORFmManageContribution_NoOptimLinkContribution)) {
    linkMode |= ZORFmOptimizeLinkContributionToFRTCMode_NoOptimLinkContribution;
  }
  ZORISpecObject_var frtc;
  const HRESULT linked = InHostFrame([&] {
    unsigned int status = 0;
    const HRESULT found =
        TrevalonFRTCServices::GetFunctionalResultToConnect(contribution, &frtc.Receive(), status, FALSE);
    if (Failed(found)) return found;
    return TrevalonContributionOptimLinkServices::OptimizeLinkContributionToFRTC(
        owner, status, request.cfs ? request.cfs : request.receiver, contribution, frtc, nullptr, linkMode,
        nullptr);
  });
  if (Failed(linked) || !frtc) return S_OK;  // the contribution can be used all the same
  return TrevalonBRepServices::MoveBRepColorOrAtribute(frtc, contribution, FALSE, "");
}

HRESULT AddOneContribution(const Description& owner, ZORISpecObject* cfe, const Request& request) {
  ZORIContribution_var contribution;
  if (Failed(InternalContributions::CreateContribution(request.receiver, cfe, owner, request.operand,
                                                       request.type, request.catalog, request.startup,
                                                       &contribution.Receive()))) {
    return E_FAIL;
  }
  Trace("Update", [&] {
    const bool isInternal = Says(&TrevalonCFEServices::IsInternalCFE, cfe, nullptr);
    return ZORUnicodeString(" ### Add Contribution in ") + (isInternal ? "Internal " : "") + "CFE [" +
           request.operand + "] " + Dump(contribution);
  });
  const HRESULT code = LinkAndColour(contribution, owner, request);
  if (Failed(code)) InternalContributions::DiscardContribution(contribution);
  return code;
}

// Reads the results that have a contribution to the operand in the element `cfe` already.
HRESULT ReadServedResults(const FedOperands& fed, const ZORUnicodeString& operand, ZORISpecObject* cfe,
                          FeatureSet& results) {
  std::vector<StandingContribution> standing;
  if (Failed(fed.ReadContributions(standing))) return E_FAIL;
  for (const StandingContribution& each : standing) {
    if (each.operand == operand && each.cfe == cfe) results.Add(each.frtc);
  }
  return S_OK;
}

using Question = HRESULT (ZORIFunctionalSpecificationDescription::*)(ZORBoolean&) const;

// Asks the specification for one of its locks, and keeps the answer in its status.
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
                                                      const ZORUnicodeString* startup, ZORBaseUnknown* cfs) {
  if (!cfsOrCFE || !specification) return ArgumentError();
  const Description description(specification);
  // Without description, only the elementary specifications can tell their results.
  if (!description) {
    if (!ZORIFunctionalSpecification_var(specification)) return E_FAIL;
    OwnedList<ZORListValZORBaseUnknown_var> elementary;
    if (Failed(
            TrevalonEFSInternalServices::GetListOfElementaryFuncSpecs(specification, elementary.Receive())) ||
        !elementary.Get()) {
      return S_FALSE;
    }
    return ForEach(*elementary, [&](ZORBaseUnknown& efs) {
      return AddContribution(cfsOrCFE, &efs, operand, manageMode, type, catalog, startup, cfs);
    });
  }

  const FedOperands fed(specification);
  const std::vector<ResultToConnect> results = fed.GetResults(operand);
  if (results.empty()) return E_FAIL;

  const Request request{cfsOrCFE, operand, manageMode, type, catalog, startup, cfs};
  const ZORISpecObject_var cfe = ElementFor(request);
  FeatureSet served;
  if (cfe && Failed(ReadServedResults(fed, operand, cfe, served))) return E_FAIL;
  const auto add = [&](const ResultToConnect& result) {
    const Description owner(result.owner);
    if (!owner || !result.key) return false;
    if (cfe) return served.Has(result.frtc) || Succeeded(AddOneContribution(owner, cfe, request));
    return Says(&TrevalonFRTCServices::IsAuthorizedEmptyFRTC, cfsOrCFE, specification, operand, owner,
                result.key);
  };
  bool all = true;
  for (const ResultToConnect& result : results) all = add(result) && all;
  if (!all) return E_FAIL;
  return cfe ? S_OK : S_FALSE;
}

HRESULT TrevalonContributionServices::RemoveContribution(ZORBaseUnknown* element,
                                                         const ZORUnicodeString& operand, ZORBoolean force) {
  if (!element) return ArgumentError();
  const bool isSpecification =
      AnswersAny<ZORIFunctionalSpecification, ZORIElementaryFunctionalSpecification>(element);
  // For a single result, the contribution is only removed with `force`.
  if (!isSpecification && !(force && ZORIFunctionalResultToConnect_var(element))) return S_OK;
  ZORISpecObject_var contribution;
  GetContribution(element, operand, &contribution.Receive());
  return contribution ? InternalContributions::RetireContribution(contribution) : S_OK;
}

HRESULT TrevalonContributionServices::ForceLockManageContributionsFlag(ZORBaseUnknown* specification) {
  if (!specification) return ArgumentError();
  return InternalStatus::ForceInternalStatusBit(specification, status_bit::ContributionsLocked, TRUE);
}

HRESULT TrevalonContributionServices::GetManageContributionsLockedFlag(ZORBaseUnknown* specification,
                                                                       ZORBoolean& locked) {
  locked = FALSE;
  if (!specification) return ArgumentError();
  return InternalStatus::ReadInternalStatusBit(specification, status_bit::ContributionsLocked, locked);
}

// Asks the specification which changes it forbids while the combining shape is empty, and keeps the answers
// in its status.
HRESULT TrevalonContributionServices::GetManageContributionLockedAndInitEmptyCFSLockedFlags(
    ZORBaseUnknown* cfs, ZORBaseUnknown* specification, ZORBoolean& manageLocked, ZORBoolean& initEmptyLocked,
    ZORBoolean& changeBehaviorLocked) {
  manageLocked = initEmptyLocked = changeBehaviorLocked = FALSE;
  if (!cfs || !specification) return ArgumentError();
  const ZORICFS_var shape(cfs);
  if (!shape) return E_FAIL;
  ZORBoolean isEmpty = FALSE;
  // Once the combining shape has elements, contributions to it can't be locked.
  if (Failed(shape->IsEmpty(isEmpty)) || !isEmpty) return S_OK;
  const Description description(specification);
  if (!description) return E_FAIL;

  using Describer = ZORIFunctionalSpecificationDescription;
  MirrorLock(description, &Describer::ChangeBehaviorLocked, status_bit::OperandsLocked, changeBehaviorLocked);
  const HRESULT managing = MirrorLock(description, &Describer::ManageContributionsLocked,
                                      status_bit::ContributionsLocked, manageLocked);
  const HRESULT filling =
      MirrorLock(description, &Describer::InitEmptyCFSLocked, status_bit::EmptyCFSLocked, initEmptyLocked);
  // A specification that keeps the combining shape empty can't contribute, as there are no elements that
  // would take anything.
  if (initEmptyLocked) manageLocked = TRUE;
  return Failed(managing) || Failed(filling) ? E_FAIL : S_OK;
}
