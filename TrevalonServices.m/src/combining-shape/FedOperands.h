// Reads the results that a specification has for the operands, and the contributions that it has. A
// contribution belongs to a result only if it brings this very result into an element of the result's
// operand: several results may go to one operand, and two results may exchange their operands.
//
// Some specifications hold combining-shape elements of their own. The results of such a specification and of
// its dress-ups go to the combining shape, and the results of its other pieces go to these inner elements.
// When the class is used for one of these dress-ups or pieces, only its own results count.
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
  // Whether the contribution belongs to a dress-up that came with an import. The import doesn't always name
  // the operand of such a dress-up. False when the specification is that dress-up itself.
  bool IsImportedDressup(const StandingContribution& standing) const;
  // The specification's results for the operand; the list may be empty.
  std::vector<ResultToConnect> GetResults(const ZORUnicodeString& operand) const;
  // Whether the specification has no result for the operand. When its description answers E_NOTIMPL, it has
  // none. After any other failure this isn't known, and the answer is no.
  bool HasNoResult(const ZORUnicodeString& operand) const;

 private:
  ZORBaseUnknown* m_specification;
  unsigned int m_results = ZORFmManageContribution_All;
  unsigned int m_contributions = ZORFmSearch_Std;
};
