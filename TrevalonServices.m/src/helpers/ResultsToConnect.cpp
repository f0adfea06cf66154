/*
 * Asks the services for lists whose entries belong together by position, and joins them into one
 * record per position. Each reader empties the caller's vector first, so that a failure leaves no
 * records from an earlier read. The lists count from 1, which is why the loops run from 1 up to
 * and including Size().
 */
#include "ResultsToConnect.h"

#include "Attribute.h"
#include "Says.h"
#include "TrevalonContributionServices.h"
#include "TrevalonFRTCInternalServices.h"
#include "TrevalonFRTCServices.h"
#include "TrevalonKeysServices.h"
#include "ZORIFunctionalSpecificationDescription.h"

namespace {

using Description = ZORIFunctionalSpecificationDescription_var;

}  // namespace

bool IsAResultToConnect(ZORBaseUnknown* element) {
  return Says(&TrevalonFRTCInternalServices::IsAFunctionalResultToConnect, element, ZORFmResultType_Any);
}

HRESULT ReadResultsToConnect(ZORBaseUnknown* element, unsigned int manageMode,
                             std::vector<ResultToConnect>& results) {
  results.clear();
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORUnicodeString operands;
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORBaseUnknown_var owners;
  if (Failed(TrevalonFRTCServices::GetAllFunctionalResultToConnects(element, frtcs, &operands, &keys, &owners,
                                                                    manageMode))) {
    return E_FAIL;
  }
  for (int i = 1; i <= frtcs.Size(); ++i) results.push_back({frtcs[i], operands[i], keys[i], owners[i]});
  return S_OK;
}

HRESULT ReadResultsToConnect(ZORBaseUnknown* element, const ZORUnicodeString& operand,
                             unsigned int manageMode, std::vector<ResultToConnect>& results) {
  results.clear();
  ZORListValZORISpecObject_var frtcs;
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORBaseUnknown_var owners;
  const Description description(element);
  if (!description) return E_FAIL;
  // The code is held back until the records are made: after a failure, what was listed still
  // reaches the caller, who then gets E_FAIL.
  const HRESULT read =
      description->GetAllFunctionalResultToConnects(operand, frtcs, keys, owners, manageMode);
  // With 3 results but only 2 keys, keys[3] would not exist, so uneven lists give no records at
  // all.
  if (keys.Size() != frtcs.Size() || owners.Size() != frtcs.Size()) return E_FAIL;
  for (int i = 1; i <= frtcs.Size(); ++i) results.push_back({frtcs[i], operand, keys[i], owners[i]});
  return Failed(read) ? E_FAIL : S_OK;
}

ZORISpecObject_var ContributedFeature(ZORBaseUnknown* contribution) {
  const ZORISpecAttrAccess_var access(contribution);
  const Attribute brought(access, TrevalonKeysServices::GetKey_Contribution_FunctionalSpecification(access));
  // An attribute without a value gives null, without being asked for its feature.
  return brought.IsValued() ? brought.GetFeature() : nullptr;
}

HRESULT ReadContributions(ZORBaseUnknown* element, unsigned int searchMode,
                          std::vector<BroughtResult>& contributions) {
  contributions.clear();
  ZORListValZORISpecObject_var listed, owners, frtcs;
  // Owners and results are measured against the contributions before the loop, as it reads
  // position i in all three lists.
  if (Failed(
          TrevalonContributionServices::GetAllContributions(element, listed, searchMode, &owners, &frtcs)) ||
      owners.Size() != listed.Size() || frtcs.Size() != listed.Size()) {
    return E_FAIL;
  }
  for (int i = 1; i <= listed.Size(); ++i) contributions.push_back({listed[i], owners[i], frtcs[i]});
  return S_OK;
}
