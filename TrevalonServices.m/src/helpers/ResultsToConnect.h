// The results to connect of an element, and the contributions that bring them, each as one record. The
// services hand them out as lists in step; whoever reads more than one of the lists reads records:
//
//   std::vector<ResultToConnect> results;
//   if (Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return E_FAIL;
//   for (const auto& [frtc, operand, key, owner] : results) ...
#pragma once

#include <vector>

#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

// Also the solid that an import of the first generation holds.
bool IsAResultToConnect(ZORBaseUnknown* element);

struct ResultToConnect {
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORISpecAttrKey_var key;  // of the owner's attribute that holds the result
  ZORBaseUnknown_var owner;
};

// Of a specification or elementary specification with description, or of everything else that
// TrevalonFRTCServices lists results of. E_FAIL, and no records, when the lists can't be read in step.
[[nodiscard]] HRESULT ReadResultsToConnect(ZORBaseUnknown* element, unsigned int manageMode,
                                           std::vector<ResultToConnect>& results);
// The same for one operand of an element with description. When some results fail, the others are there.
HRESULT ReadResultsToConnect(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                             unsigned int manageMode, std::vector<ResultToConnect>& results);

// The result to connect that a contribution is linked to, or its specification; null when there is none.
ZORISpecObject_var ContributedFeature(ZORBaseUnknown* contribution);

struct BroughtResult {
  ZORISpecObject_var contribution;
  ZORISpecObject_var owner;
  ZORISpecObject_var frtc;  // null when it is missing or lies in another document
};

[[nodiscard]] HRESULT ReadContributions(ZORBaseUnknown* element, unsigned int searchMode,
                                        std::vector<BroughtResult>& contributions);
