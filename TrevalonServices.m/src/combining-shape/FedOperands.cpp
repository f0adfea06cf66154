#include "FedOperands.h"

#include "TrevalonContributionServices.h"
#include "TrevalonServices.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"
#include "ZORIFunctionalSpecification.h"

FedOperands::FedOperands(ZORBaseUnknown* specification) : m_specification(specification) {
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var owner;
  TrevalonContributionServices::HasContributionInInternalCFE(specification, nullptr, isInternal,
                                                             &owner.Receive());
  m_onlyOwn = isInternal && owner;
}

HRESULT FedOperands::ReadContributions(std::vector<StandingContribution>& standing) const {
  const unsigned int search = m_onlyOwn ? ZORFmSearch_OnlyBasic : ZORFmSearch_Std;
  std::vector<BroughtResult> brought;
  if (Failed(::ReadContributions(m_specification, search, brought))) return E_FAIL;
  for (const auto& [contribution, owner, frtc] : brought) {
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
