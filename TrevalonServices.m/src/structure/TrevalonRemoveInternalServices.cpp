/*
 * Prepares an element for its removal from a functional body by running a fixed series of steps
 * and merging their results into one HRESULT. The public method checks both pointers first, so the
 * private one gets them non-null from it.
 */
#include "TrevalonRemoveInternalServices.h"

#include "ArgumentError.h"
#include "ModifierChains.h"
#include "TrevalonContributionServices.h"
#include "TrevalonGhostServices.h"
#include "TrevalonImportServices.h"

HRESULT TrevalonRemoveInternalServices::BeforeRemoveFunctionalBody(ZORBaseUnknown* body,
                                                                   ZORBaseUnknown* element,
                                                                   int forCloseContext) {
  if (!body || !element) return ArgumentError();
  if (!forCloseContext) LeaveModifierChains(element);
  // The array calls every step in this order before any result is looked at; chaining them with &&
  // would stop at the first failure.
  const HRESULT steps[] = {
      TrevalonContributionServices::DeleteAllContributions(element, forCloseContext, nullptr, FALSE),
      TrevalonImportServices::BreakLinkIfNecessaryForRemove(body, element, forCloseContext),
      TrevalonGhostServices::ManageAllAggregatedElementGhostStatusCache(body, element,
                                                                        ZORIFmInit::FMAggregation_Remove),
      forCloseContext ? BeforeGenericRemoveInCloseContext(body, element) : S_OK,
  };
  // With forCloseContext set, the last entry is E_FAIL, so the merged answer is too.
  return std::ranges::all_of(steps, Succeeded) ? S_OK : E_FAIL;
}

// There is nothing to prepare in a document that closes. E_FAIL tells this.
HRESULT TrevalonRemoveInternalServices::BeforeGenericRemoveInCloseContext(ZORBaseUnknown* body,
                                                                          ZORBaseUnknown* element) {
  return body && element ? E_FAIL : ArgumentError();
}
