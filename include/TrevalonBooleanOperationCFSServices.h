// Boolean operations of combining shapes: what they may hold, and how an update spares work.
//
// An operation that removes from nothing has nothing to do, so it can be frozen: its second operand is then
// no input, and changes there don't build it. Each update of a solid operation that removes freezes or
// unfreezes it.
#pragma once

#include "ZORBaseUnknown.h"

class ZORISpecAttrKey;

class TrevalonBooleanOperationCFSServices {
 public:
  // In Freeze, UnFreeze and IsFrozen, `key` names the attribute that holds the second operand.
  static HRESULT Freeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key);
  static HRESULT UnFreeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key);
  static HRESULT IsFrozen(ZORBaseUnknown* operation, ZORISpecAttrKey* key, ZORBoolean& frozen);

  // Called right before a solid operation is updated. If OptimizeUpdateForRemove allows freezing, this brings
  // the first operand up to date, and freezes the operation if that operand is empty. Otherwise the operation
  // is unfrozen. An error that the host raises for the first operand goes on to the caller.
  static HRESULT OptimizeUpdate(ZORBaseUnknown* operation);
  // Whether OptimizeUpdate may freeze the operation, so that changes of its second operand don't mark it. Yes
  // for operations that remove, unless the runtime flag OptimRemoveUpdateForDebug is off.
  static HRESULT OptimizeUpdateForRemove(ZORBaseUnknown* operation, ZORBoolean& optimize);
  // Unfreezes the operation, so that changes of its second operand build it again.
  static HRESULT UnsetUpdateOptimization(ZORBaseUnknown* operation);
  // Whether the operand has a body or, as NeverBuilded tells, was never built.
  static HRESULT IsFull(ZORBaseUnknown* operation, ZORBaseUnknown* operand, ZORBoolean& full);
  static HRESULT NeverBuilded(ZORBaseUnknown* feature, ZORBoolean& never);

  // Always valid: an operation takes any element.
  static HRESULT IsAValidElemToAggregateInBooleanOperation(ZORBaseUnknown* operation, ZORBaseUnknown* element,
                                                           ZORBoolean& valid);
};
