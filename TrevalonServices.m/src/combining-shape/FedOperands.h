// What a specification feeds: the results that ask for a contribution, and the contributions that stand. Both
// are told by operand and result, for a specification and its elementary ones may feed the same operand, and
// its results may exchange theirs. Of a specification that contributes to another one around it only its own
// results count; of one with elements inside also its dressups, for its pieces contribute to these elements.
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
  // One that came along with an import, which doesn't always name its operand.
  bool IsImportedDressup(const StandingContribution& standing) const;
  // Empty when nobody knows the operand.
  std::vector<ResultToConnect> GetResults(const ZORUnicodeString& operand) const;
  // Not so when the specification can't tell.
  bool HasNoResult(const ZORUnicodeString& operand) const;

 private:
  ZORBaseUnknown* m_specification;
  unsigned int m_results = ZORFmManageContribution_All;
  unsigned int m_contributions = ZORFmSearch_Std;
};
