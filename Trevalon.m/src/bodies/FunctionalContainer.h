// What functional bodies, main functional sets and functional sets have in common as features of the host.
#pragma once

#include "GenerateFunctionalResults.h"
#include "TrevalonAttributesServices.h"
#include "UpdateInTransaction.h"
#include "ZORFmManageFuncResultMode.h"

// The results that a functional body generates after its own update. The sub results of its specifications
// aren't among them: each specification has generated its own.
inline constexpr unsigned int AllFunctionalResults = ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                                     ZORFmManageFuncResultMode_CFSFuncSubResult |
                                                     ZORFmManageFuncResultMode_FuncResult;

// Initialises a new functional body or set, and returns it. Null when none was made, or when the
// initialisation fails.
ZORISpecObject* InitContainer(ZORISpecObject* made);

// To be called before a component of a functional body is removed.
void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext);

// Updates a functional body or set by the host's `update`, which begins with what the container holds. Then
// generates the results that the bits of ZORFmManageFuncResultMode in `results` stand for.
template <class HostUpdate>
int UpdateContainer(ZORBaseUnknown* container, unsigned int results, HostUpdate&& update) {
  // The host begins with the children only when they are inputs.
  TrevalonAttributesServices::SwapMfFtrListToInAttribute(container);
  try {
    const int result = update();
    if (result == 0 && results) GenerateFunctionalResults(container, results);
    return result;
  } catch (ZORError* error) {
    RaiseSharedUpdateError(container, error);
  }
}
