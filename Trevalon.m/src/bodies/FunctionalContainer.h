// What functional bodies, main functional sets and functional sets have in common as features of the host.
#pragma once

#include "GenerateFunctionalResults.h"
#include "TrevalonAttributesServices.h"
#include "UpdateInTransaction.h"
#include "ZORFmManageFuncResultMode.h"

// What a functional body generates when it was updated: not the sub results of its specifications, as each of
// these has followed its specification.
inline constexpr unsigned int AllFunctionalResults = ZORFmManageFuncResultMode_InFuncBodyUpdate |
                                                     ZORFmManageFuncResultMode_CFSFuncSubResult |
                                                     ZORFmManageFuncResultMode_FuncResult;

// The new container adapts itself; it may be null. Returns it.
ZORISpecObject* InitContainer(ZORISpecObject* made);

// Call it before a component of a functional body goes.
void PrepareRemovalFromBody(ZORBaseUnknown* body, ZORBaseUnknown* component, int forCloseContext);

// What the container holds is updated first; then it generates the results, bits of
// ZORFmManageFuncResultMode.
template <class HostUpdate>
int UpdateContainer(ZORBaseUnknown* container, unsigned int results, HostUpdate&& update) {
  TrevalonAttributesServices::SwapMfFtrListToInAttribute(container);
  try {
    const int result = update();
    if (result == 0 && results) GenerateFunctionalResults(container, results);
    return result;
  } catch (ZORError* error) {
    RaiseSharedUpdateError(container, error);
  }
}
