#include "FedOperands.h"

#include "Says.h"
#include "TrevalonContributionServices.h"
#include "TrevalonImportDressupServices.h"
#include "TrevalonServices.h"
#include "ZORIFunctionalSpecification.h"
#include "ZORIFunctionalSpecificationDescription.h"

FedOperands::FedOperands(ZORBaseUnknown* specification) : m_specification(specification) {
  ZORBoolean isInternal = FALSE;
  ZORIFunctionalSpecification_var owner;
  TrevalonContributionServices::HasContributionInInternalCFE(specification, nullptr, isInternal,
                                                             &owner.Receive());
  if (!isInternal) return;
  m_results = ZORFmManageContribution_Basic;
  m_contributions = ZORFmSearch_OnlyBasic;
  // If `owner` is null, the inner elements belong to the specification itself. Otherwise they belong to
  // `owner`, which holds the specification.
  if (owner) return;
  m_results |= ZORFmManageContribution_DressupEFS;
  m_contributions = ZORFmSearch_OnlyBasicOrDressup;
}

HRESULT FedOperands::ReadContributions(std::vector<StandingContribution>& standing) const {
  std::vector<BroughtResult> brought;
  if (Failed(::ReadContributions(m_specification, m_contributions, brought))) return E_FAIL;
  for (const auto& [contribution, owner, frtc] : brought) {
    StandingContribution entry{contribution, owner, frtc, "", nullptr};
    TrevalonServices::GetOperandName(contribution, entry.operand, &entry.cfe.Receive());
    if (!entry.operand.IsEmpty()) standing.push_back(std::move(entry));
  }
  return S_OK;
}

std::vector<ResultToConnect> FedOperands::GetResults(const ZORUnicodeString& operand) const {
  std::vector<ResultToConnect> results;
  ReadResultsToConnect(m_specification, operand, m_results, results);
  return results;
}

bool FedOperands::HasNoResult(const ZORUnicodeString& operand) const {
  if (!GetResults(operand).empty()) return false;
  const ZORIFunctionalSpecificationDescription_var description(m_specification);
  // GetResults is also empty when the specification can't tell its result for now. So the specification is
  // asked again: of its failures, only E_NOTIMPL means that there is no result.
  ZORBaseUnknown_var frtc;
  const HRESULT told =
      description ? description->GetFunctionalResultToConnect(operand, &frtc.Receive()) : E_FAIL;
  return Succeeded(told) || told == E_NOTIMPL;
}

bool FedOperands::IsImportedDressup(const StandingContribution& standing) const {
  return !(standing.owner == m_specification) &&
         Says(&TrevalonImportDressupServices::IsAImportDressupEFS, standing.owner, nullptr, nullptr, nullptr);
}
