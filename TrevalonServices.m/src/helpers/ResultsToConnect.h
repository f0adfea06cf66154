// Reads the results to connect of an element, and the contributions that bring them, as records. The services
// hand them out as several lists, whose entries at the same position belong together:
//
//   std::vector<ResultToConnect> results;
//   if (Failed(ReadResultsToConnect(element, ZORFmManageContribution_All, results))) return E_FAIL;
//   for (const auto& [frtc, operand, key, owner] : results) ...
#pragma once

#include <vector>

#include "ZORISpecAttrKey.h"
#include "ZORISpecObject.h"

// True also for the solid that an import of the old kind holds.
bool IsAResultToConnect(ZORBaseUnknown* element);

struct ResultToConnect {
  ZORISpecObject_var frtc;
  ZORUnicodeString operand;
  ZORISpecAttrKey_var key;  // of the owner's attribute that holds the result
  ZORBaseUnknown_var owner;
};

// Reads the results of a specification or of an elementary one. E_FAIL, and no records, when the lists can't
// be read or don't fit together. A specification without description seems to have no results of its own:
// CheckTellsResults (TrevalonFRTCServices.h) finds out whether it has some.
[[nodiscard]] HRESULT ReadResultsToConnect(ZORBaseUnknown* element, unsigned int manageMode,
                                           std::vector<ResultToConnect>& results);
// Reads the results for one operand; the element must have a description. When some results can't be read,
// `results` still gets the others.
HRESULT ReadResultsToConnect(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                             unsigned int manageMode, std::vector<ResultToConnect>& results);

// The result to connect or specification that a contribution is linked to; null when there is none.
ZORISpecObject_var ContributedFeature(ZORBaseUnknown* contribution);

struct BroughtResult {
  ZORISpecObject_var contribution;
  ZORISpecObject_var owner;
  ZORISpecObject_var frtc;  // null when it is missing or lies in another document
};

[[nodiscard]] HRESULT ReadContributions(ZORBaseUnknown* element, unsigned int searchMode,
                                        std::vector<BroughtResult>& contributions);
