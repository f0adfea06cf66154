#include "TurnsInSolid.h"

#include <algorithm>
#include <map>

#include "Ancestors.h"
#include "InTreeOrder.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "ZORFmSearch.h"
#include "ZORIFunctionalBody.h"
#include "ZORIProperty.h"

namespace {

constexpr const char* Turn = "TurnInSolid";

// The place in the order that a result remembers while it lies in no functional body; 0 in a body.
int GetKeptTurn(ZORBaseUnknown* result) {
  CORBAAny turn;
  if (const ZORIProperty_var properties(result); properties) properties->GetProperty(Turn, turn);
  return static_cast<int>(turn.GetUnsignedInteger());
}

void KeepTurn(ZORBaseUnknown* result, int turn) {
  const ZORIProperty_var properties(result);
  if (!properties) return;
  CORBAAny kept;
  kept.SetUnsignedInteger(static_cast<unsigned int>(turn));
  turn ? properties->SetProperty(Turn, kept) : properties->RemoveProperty(Turn);
}

// The contribution that brings the result. Null while the result lies in no functional body.
ZORISpecObject_var ContributionOf(ZORBaseUnknown* result) {
  if (GetKeptTurn(result)) return nullptr;
  ZORListValZORISpecObject_var contributions;
  const HRESULT found =
      TrevalonContributionServices::GetAllContributions(result, contributions, ZORFmSearch_OnlyBasic);
  return Failed(found) ? nullptr : contributions[1];
}

}  // namespace

Features InOrderOfSolid(const Features& results) {
  if (results.Size() < 2) return results;
  Features contributions;
  for (const ZORBaseUnknown_var& result : results) contributions.Append(ContributionOf(result));
  const Features inSolid = InTreeOrder(contributions);
  // Results that lie in no functional body have kept their turns.
  std::multimap<int, ZORBaseUnknown_var> byTurn;
  for (int i = 1; i <= results.Size(); ++i) {
    const int kept = GetKeptTurn(results[i]);
    byTurn.emplace(kept ? kept : inSolid.Locate(contributions[i]), results[i]);
  }
  Features ordered;
  for (const auto& [turn, result] : byTurn) ordered.Append(result);
  return ordered;
}

Features ListTurns(const Features& specifications) {
  Features results;
  for (const ZORBaseUnknown_var& specification : specifications) {
    std::vector<BroughtResult> brought;
    if (Failed(ReadContributions(specification, ZORFmSearch_Std, brought))) continue;
    for (const BroughtResult& each : brought) results.Append(each.frtc);
  }
  return InOrderOfSolid(results);
}

void TakeTurns(const Features& results) {
  for (int i = 1; i <= results.Size(); ++i)
    KeepTurn(results[i], AncestorOf<ZORIFunctionalBody>(results[i]) ? 0 : i);
  if (std::ranges::equal(InOrderOfSolid(results), results)) return;
  // One after the other, the contributions go to the end of their elements: so they stand in this order
  // there.
  for (const ZORBaseUnknown_var& result : results) {
    const ZORISpecObject_var contribution = ContributionOf(result);
    if (!contribution) continue;
    TrevalonBasicServices::InsertInProceduralView(contribution, FatherOf(contribution), FALSE, FALSE, TRUE,
                                                  ZORMbiPositionForInsertion_IntoTool);
  }
}
