// Boolean operations of combining shapes: what they may hold, and how an update spares work.
//
// An operation that removes from nothing has nothing to do: it is frozen. Its second operand is then no
// input, so that changes there don't build it. Each update looks at the first operand and freezes or
// unfreezes.
#pragma once

#include "ZORBaseUnknown.h"

class ZORISpecAttrKey;

class TrevalonBooleanOperationCFSServices {
 public:
  // For these three operations, `key` names the attribute that holds the second operand.
  static HRESULT Freeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key);
  static HRESULT UnFreeze(ZORBaseUnknown* operation, ZORISpecAttrKey* key);
  static HRESULT IsFrozen(ZORBaseUnknown* operation, ZORISpecAttrKey* key, ZORBoolean& frozen);

  // For an operation that removes: brings the first operand up to date, then freezes the operation if that
  // operand was built and is empty, else unfreezes it. Any other operation is only unfrozen; its operands
  // aren't updated. Called right before the operation itself is updated. Host errors of the first operand
  // pass through.
  static HRESULT OptimizeUpdate(ZORBaseUnknown* operation);
  // Whether OptimizeUpdate may freeze the operation, so that changes of its second operand don't mark it.
  // Only operations that remove are frozen, and none while OptimRemoveUpdateForDebug is off.
  static HRESULT OptimizeUpdateForRemove(ZORBaseUnknown* operation, ZORBoolean& optimize);
  static HRESULT UnsetUpdateOptimization(ZORBaseUnknown* operation);
  // Whether the operand may have a body: `full` is FALSE when the operand was built and has no body.
  static HRESULT IsFull(ZORBaseUnknown* operation, ZORBaseUnknown* operand, ZORBoolean& full);
  static HRESULT NeverBuilded(ZORBaseUnknown* feature, ZORBoolean& never);

  // Always valid: an operation takes any element.
  static HRESULT IsAValidElemToAggregateInBooleanOperation(ZORBaseUnknown* operation, ZORBaseUnknown* element,
                                                           ZORBoolean& valid);
};
