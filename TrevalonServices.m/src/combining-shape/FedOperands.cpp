#include "FedOperands.h"

#include <algorithm>

#include "Says.h"
#include "TrevalonContributionServices.h"
#include "TrevalonEFSInternalServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"

namespace {

// These came along with an import, and are managed by themselves.
bool IsImportedDressup(const ZORISpecObject_var& owner) {
  return Says(&TrevalonImportDressupServices::IsAImportDressupEFS, owner, nullptr, nullptr, nullptr);
}

}  // namespace

FedOperands::FedOperands(ZORBaseUnknown* specification) : m_specification(specification) {
  TrevalonContributionServices::HasContributionInInternalCFE(specification, nullptr, m_onlyOwn);
}

HRESULT FedOperands::ReadContributions(std::vector<StandingContribution>& standing) const {
  const unsigned int search = m_onlyOwn ? ZORFmSearch_OnlyBasic : ZORFmSearch_Std;
  std::vector<BroughtResult> brought;
  if (Failed(::ReadContributions(m_specification, search, brought))) return E_FAIL;
  const bool isElementary = TrevalonEFSInternalServices::IsElementary(m_specification);
  for (const auto& [contribution, owner, frtc] : brought) {
    if (!isElementary && IsImportedDressup(owner)) continue;
    StandingContribution each{contribution, owner, "", nullptr};
    TrevalonServices::GetOperandName(contribution, each.operand, &each.cfe.Receive());
    if (!each.operand.IsEmpty()) standing.push_back(std::move(each));
  }
  return S_OK;
}

std::vector<ResultToConnect> FedOperands::GetResults(const ZORUnicodeString& operand) const {
  const unsigned int mode = m_onlyOwn ? ZORFmManageContribution_Basic : ZORFmManageContribution_All;
  std::vector<ResultToConnect> results;
  ReadResultsToConnect(m_specification, operand, mode, results);
  return results;
}

bool FedOperands::IsLeftToDressups(const ZORUnicodeString& operand) const {
  if (TrevalonEFSInternalServices::IsElementary(m_specification)) return false;
  const std::vector<ResultToConnect> results = GetResults(operand);
  return !results.empty() && std::ranges::all_of(results, &IsImportedDressup, &ResultToConnect::owner);
}
