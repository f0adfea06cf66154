// Reads what a specification feeds: its results that ask for a contribution, and the contributions that
// exist. A contribution is matched with its result by both operand and result, for a specification and its
// elementary ones may feed the same operand, and two results may exchange their operands.
//
// Some specifications hold combining-shape elements of their own. Such a specification feeds the combining
// shape with its own results and its dress-ups, and these inner elements with its other pieces. A
// specification inside it feeds the inner elements, too, but only with its own results.
#pragma once

#include <vector>

#include "ResultsToConnect.h"
#include "ZORFmManageContribution.h"
#include "ZORFmSearch.h"

struct StandingContribution {
  ZORISpecObject_var contribution;
  ZORISpecObject_var owner;  // the specification, or the piece of it, that has the result
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORBaseUnknown_var cfe;  // the element that the contribution lies in
};

class FedOperands {
 public:
  explicit FedOperands(ZORBaseUnknown* specification);

  [[nodiscard]] HRESULT ReadContributions(std::vector<StandingContribution>& standing) const;
  // Whether the contribution belongs to a dress-up that came with an import. Such dress-ups don't always name
  // their operand. False when the specification is that dress-up itself.
  bool IsImportedDressup(const StandingContribution& standing) const;
  // The specification's results for the operand. The list is empty when it tells none.
  std::vector<ResultToConnect> GetResults(const ZORUnicodeString& operand) const;
  // Whether the specification tells that it has no result for the operand. E_NOTIMPL counts as yes, any other
  // failure as no.
  bool HasNoResult(const ZORUnicodeString& operand) const;

 private:
  ZORBaseUnknown* m_specification;
  unsigned int m_results = ZORFmManageContribution_All;
  unsigned int m_contributions = ZORFmSearch_Std;
};
