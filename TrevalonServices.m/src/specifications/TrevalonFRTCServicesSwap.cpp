// Exchanges the operands of results to connect. All results leave their old attributes before any is put into
// a new one: so each finds its new attribute empty, whatever the order.
#include "ArgumentError.h"
#include "Attribute.h"
#include "HostFrame.h"
#include "KeptLastError.h"
#include "ReturnNewError.h"
#include "SupportOf.h"
#include "TrevalonBRepServices.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCServices.h"
#include "ZORFmManageContribution.h"
#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORIMfBRep.h"

namespace {

using SpecObjects = ZORListValZORISpecObject_var;
using Operands = ZORListValZORUnicodeString;
using Description = ZORIFunctionalSpecificationDescription_var;

struct Swap {
  ZORISpecObject_var frtc;
  ZORISpecAttrKey_var from, to;
};

bool HasDoubles(Operands operands) { return operands.RemoveDuplicates() != 0; }

// Whether the lists give each source operand a target operand of its own. When there are several, the targets
// must be the same operands as the sources, so that each operand gets one result.
bool ArePairs(const Operands& sources, const Operands& targets) {
  if (!sources.Size() || sources.Size() != targets.Size() || HasDoubles(sources) || HasDoubles(targets))
    return false;
  return sources.Size() == 1 || std::ranges::all_of(sources, [&](const ZORUnicodeString& name) {
           return targets.Locate(name) != 0;
         });
}

// The attribute for the results of an operand, also while it holds none.
ZORISpecAttrKey_var KeyOfResults(const Description& description, const ZORUnicodeString& operand) {
  ZORISpecAttrKey_var toldKey;
  description->GetOutShapeAttrKey(operand, &toldKey.Receive());
  if (toldKey) return toldKey;
  const ZORISpecAttrAccess_var access(description);
  const ZORISpecAttrKey_var namedKey = KeyNamed(access, operand);
  return namedKey && access->GetQuality(namedKey) == sp_OUT ? namedKey : nullptr;
}

// Reads which results change their attributes. Pairs with an empty name, or with equal names, change nothing.
// False when a source has no result, a target no attribute, or a result would displace another that stays.
bool ReadSwaps(const Description& description, const Operands& sources, const Operands& targets,
               std::vector<Swap>& swaps) {
  for (int i = 1; i <= sources.Size(); ++i) {
    if (sources[i].IsEmpty() || targets[i].IsEmpty() || sources[i] == targets[i]) continue;
    const Attribute from(ZORISpecAttrAccess_var(description), KeyOfResults(description, sources[i]));
    const Attribute to(ZORISpecAttrAccess_var(description), KeyOfResults(description, targets[i]));
    const ZORISpecObject_var frtc = from.GetFeature();
    const bool displacesAnother = to.GetFeature() && !sources.Locate(targets[i]);
    if (!frtc || !to || displacesAnother) return false;
    swaps.push_back({frtc, from.key, to.key});
  }
  return true;
}

struct Rerouting {
  ZORISpecObject_var brep;
  ZORISpecAttrKey_var support;
};

// Finds the new support of a BRep: the attribute to which the result under the BRep moves. The support is
// null when that result stays.
Rerouting FindRerouting(const ZORISpecObject_var& brep, const std::vector<Swap>& swaps) {
  const ZORISpecObject_var support = SupportOf(brep);
  const auto swap = std::ranges::find(swaps, support, &Swap::frtc);
  return {brep, support && swap != swaps.end() ? swap->to : nullptr};
}

// Finds the new supports of the BReps that the caller has given. False when one of these BReps doesn't stand
// on a result that moves.
bool FindReroutingsOfGiven(const SpecObjects& breps, const std::vector<Swap>& swaps,
                           std::vector<Rerouting>& reroutings) {
  for (const ZORISpecObject_var& brep : breps) {
    reroutings.push_back(FindRerouting(brep, swaps));
    if (!reroutings.back().support) return false;
  }
  return true;
}

// Finds all BReps in the specification's document that stand on the results. A BRep that has followed an
// earlier swap points to the specification in place of the result: so what points to the specification is
// searched, too.
void FindAllReroutings(const ZORISpecObject_var& specification, const std::vector<Swap>& swaps,
                       std::vector<Rerouting>& reroutings) {
  SpecObjects pointed, seen;
  pointed.Append(specification);
  for (const Swap& swap : swaps) pointed.Append(swap.frtc);
  for (const ZORISpecObject_var& feature : pointed) {
    ZORListValZORBaseUnknown_var breps;
    TrevalonBasicServices::GetPointingSpec(feature, ZORIMfBRep::ClassId(), TRUE, breps);
    for (const ZORISpecObject_var brep : breps) {
      if (!TrevalonBasicServices::IsInSameSpecContainer(specification, brep) || seen.Locate(brep)) continue;
      seen.Append(brep);
      if (Rerouting rerouting = FindRerouting(brep, swaps); rerouting.support)
        reroutings.push_back(std::move(rerouting));
    }
  }
}

bool MoveResults(const std::vector<Swap>& swaps, ZORBaseUnknown* specification) {
  const ZORISpecObject_var father(specification);
  const ZORISpecAttrAccess_var access(specification);
  for (const Swap& swap : swaps) father->RemoveComponent(swap.frtc);
  bool all = true;
  for (const Swap& swap : swaps) all &= Succeeded(access->SetSpecObject(swap.to, swap.frtc));
  return all;
}

// Moves a result to an operand that has none yet. Its old contribution would stay behind, so it is removed,
// and a new one is made for the new operand.
bool MoveSingleResult(const Swap& swap, const ZORUnicodeString& oldOperand, ZORBaseUnknown* specification) {
  using Contributions = TrevalonContributionServices;
  ZORISpecObject_var contribution;
  Contributions::GetContribution(specification, oldOperand, &contribution.Receive());
  if (!contribution) return MoveResults({swap}, specification);
  const auto contribute = [&] {
    return Succeeded(
        Contributions::ManageAllContributions(specification, nullptr, nullptr, ZORFmManageContribution_All));
  };
  if (Failed(Contributions::RemoveContribution(specification, oldOperand, TRUE))) return false;
  if (MoveResults({swap}, specification) && contribute()) return true;
  // The result goes back to its old operand. The last error still tells why it couldn't leave.
  const KeptLastError reason;
  MoveResults({{swap.frtc, swap.to, swap.from}}, specification);
  contribute();
  return false;
}

}  // namespace

HRESULT TrevalonFRTCServices::SwapFRTCAndBRepSupport(ZORBaseUnknown* specification,
                                                     const Operands& sourceOperands,
                                                     const Operands& targetOperands, SpecObjects* breps,
                                                     SpecObjects* rerouted, SpecObjects* others) {
  if (!specification) return ArgumentError();
  const Description description(specification);
  ZORBoolean locked = FALSE;
  if (!description || Failed(description->ChangeBehaviorLocked(locked))) return E_FAIL;
  if (locked) {
    return ReturnNewError(&TrevalonErrorObjServices::NewError_0103_SwapFRTCNotAuhtorized, specification, "");
  }
  std::vector<Swap> swaps;
  if (!ArePairs(sourceOperands, targetOperands) ||
      !ReadSwaps(description, sourceOperands, targetOperands, swaps)) {
    return E_FAIL;
  }
  std::vector<Rerouting> reroutings;
  if (!breps || !breps->Size()) {
    FindAllReroutings(specification, swaps, reroutings);
  } else if (!FindReroutingsOfGiven(*breps, swaps, reroutings)) {
    return E_FAIL;
  }
  const bool moved = swaps.size() == 1 ? MoveSingleResult(swaps[0], sourceOperands[1], specification)
                                       : MoveResults(swaps, specification);
  if (!moved) return E_FAIL;

  // The specification is built again: its type may make something else for each operand.
  bool all = swaps.empty() || Succeeded(TrevalonBasicServices::SwapNotUpToDate(specification));
  for (const Rerouting& rerouting : reroutings) {
    if (Failed(TrevalonBRepServices::SetBRepSupport(rerouting.brep, specification, rerouting.support))) {
      all = false;
      continue;
    }
    const bool isSolved = FromHost([&] { return ZORIMfBRep_var(rerouting.brep)->IsSolved({}); });
    if (SpecObjects* list = isSolved ? rerouted : others; list) list->Append(rerouting.brep);
  }
  return all ? S_OK : E_FAIL;
}

HRESULT TrevalonFRTCServices::SwapFRTCAndBRepSupport(ZORBaseUnknown* specification,
                                                     const ZORUnicodeString& sourceOperand,
                                                     const ZORUnicodeString& targetOperand,
                                                     SpecObjects* breps, SpecObjects* rerouted,
                                                     SpecObjects* others) {
  if (!specification || sourceOperand.IsEmpty() || targetOperand.IsEmpty()) return ArgumentError();
  Operands sources, targets;
  sources.Append(sourceOperand);
  targets.Append(targetOperand);
  return SwapFRTCAndBRepSupport(specification, sources, targets, breps, rerouted, others);
}
