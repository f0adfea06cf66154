// What a specification feeds: the results that ask for a contribution, and the contributions that exist. Both
// are told apart by operand and result, for a specification and its elementary ones may feed the same
// operand, and two results may exchange their operands.
//
// When a specification contributes to another one around it, only its own results count. When it has elements
// inside, its dressups count, too; its other pieces contribute to these elements.
#pragma once

#include <vector>

#include "ResultsToConnect.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"

struct StandingContribution {
  ZORISpecObject_var contribution;
  ZORISpecObject_var owner;
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORBaseUnknown_var cfe;
};

class FedOperands {
 public:
  explicit FedOperands(ZORBaseUnknown* specification);

  [[nodiscard]] HRESULT ReadContributions(std::vector<StandingContribution>& standing) const;
  // Whether it is the contribution of a dressup that came with an import. Those don't always name their
  // operand.
  bool IsImportedDressup(const StandingContribution& standing) const;
  // Empty when nobody knows the operand.
  std::vector<ResultToConnect> GetResults(const ZORUnicodeString& operand) const;
  // False when the specification can't tell.
  bool HasNoResult(const ZORUnicodeString& operand) const;

 private:
  ZORBaseUnknown* m_specification;
  unsigned int m_results = ZORFmManageContribution_All;
  unsigned int m_contributions = ZORFmSearch_Std;
};
