// What functional bodies, main functional sets and functional sets have in common as features of the host.
#pragma once

#include "GenerateFunctionalResults.h"
#include "TrevalonAttributesServices.h"
#include "UpdateInTransaction.h"
#include "ZORFmManageFuncResultMode.h"

// The results that a functional body makes or adapts after its own update. The sub results of its
// specifications aren't among them: each specification has adapted its own.
inline constexpr unsigned int AllFunctionalResults = ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                                     ZORFmManageFuncResultMode_CFSFuncSubResult |
                                                     ZORFmManageFuncResultMode_FuncResult;

// Initialises a new functional body or set, and returns it. Null when none was made, or when the
// initialisation fails.
ZORISpecObject* InitContainer(ZORISpecObject* made);

// Prepares the removal of a component from a functional body. Unless the document is closing, this deletes
// the contributions of the component, for example.
void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext);

// Updates a functional body or set by the host's `update`. Then makes or adapts the results that the bits of
// ZORFmManageFuncResultMode in `results` stand for.
template <class HostUpdate>
int UpdateContainer(ZORBaseUnknown* container, unsigned int results, HostUpdate&& update) {
  // The host updates the inputs of a feature before the feature itself. So the list of children becomes an
  // input attribute.
  TrevalonAttributesServices::SwapMfFtrListToInAttribute(container);
  try {
    const int result = update();
    if (result == 0 && results) GenerateFunctionalResults(container, results);
    return result;
  } catch (ZORError* error) {
    RaiseSharedUpdateError(container, error);
  }
}
