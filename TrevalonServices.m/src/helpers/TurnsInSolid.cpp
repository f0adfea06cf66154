#include "TurnsInSolid.h"

#include <algorithm>
#include <map>
#include <ranges>
#include <unordered_set>
#include <vector>

#include "Ancestors.h"
#include "ResultsToConnect.h"
#include "TrevalonBasicServices.h"
#include "TrevalonContributionServices.h"
#include "ZORFmSearch.h"
#include "ZORIContribution.h"
#include "ZORIDescendants.h"
#include "ZORIFunctionalBody.h"
#include "ZORIProperty.h"

namespace {

constexpr const char* Turn = "TurnInSolid";

// 0: it doesn't wait.
int GetKeptTurn(ZORBaseUnknown* result) {
  CORBAAny turn;
  turn.SetUnsignedInteger(0);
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

ZORISpecObject_var ContributionOf(ZORBaseUnknown* result) {
  ZORListValZORISpecObject_var contributions;
  const HRESULT found =
      TrevalonContributionServices::GetAllContributions(result, contributions, ZORFmSearch_OnlyBasic);
  return Failed(found) ? nullptr : contributions[1];
}

// Both answer positions in the list.
std::vector<int> ListWaiting(const Features& results) {
  std::map<int, int> byTurn;
  for (int i = 1; i <= results.Size(); ++i) {
    if (const int turn = GetKeptTurn(results[i])) byTurn.emplace(turn, i);
  }
  const auto positions = byTurn | std::views::values;
  return {positions.begin(), positions.end()};
}

std::vector<int> ListTakenBy(const ZORIDescendants_var& element, const Features& results) {
  ZORListValZORISpecObject_var contributions;
  if (element) element->GetDirectChildren(ZORIContribution::ClassName(), contributions);
  std::vector<int> positions;
  for (const ZORISpecObject_var& contribution : contributions) {
    const ZORISpecObject_var result = ContributedFeature(contribution);
    const int position = results.Locate(result);
    positions.push_back(position ? position : results.Locate(FatherOf(result)));
  }
  return positions;
}

}  // namespace

Features InOrderOfSolid(const Features& results) {
  Features ordered = results;
  if (results.Size() < 2) return ordered;
  std::unordered_set<int> met{0};  // what isn't in the list, too
  const auto reorder = [&](std::vector<int> some) {
    std::erase_if(some, [&](int position) { return !met.insert(position).second; });
    std::vector<int> places = some;
    std::ranges::sort(places);
    for (std::size_t i = 0; i < some.size(); ++i) ordered[places[i]] = results[some[i]];
  };
  reorder(ListWaiting(results));
  for (int i = 1; i <= results.Size(); ++i) {
    if (!met.contains(i)) reorder(ListTakenBy(FatherOf(ContributionOf(results[i])), results));
  }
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
  for (const ZORBaseUnknown_var& result : results) {
    const ZORISpecObject_var contribution = ContributionOf(result);
    if (!contribution) continue;
    TrevalonBasicServices::InsertInProceduralView(contribution, FatherOf(contribution), FALSE, FALSE, TRUE,
                                                  ZORMbiPositionForInsertion_IntoTool);
  }
}
