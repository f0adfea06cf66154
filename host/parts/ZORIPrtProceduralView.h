// A solid shape feature in the procedural view: the chain of shapes of its body, each of which starts from
// the result of the one before.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtProceduralView : public ZORInterface<ZORIPrtProceduralView> {
 public:
  // Behind that shape, or at the end of that body; null: at the end of its own. It becomes current.
  virtual void Insert(const ZORISpecObject_var& reference) = 0;
  // Joins its neighbours. The feature stays a child of its body.
  virtual void Remove() = 0;
};
using ZORIPrtProceduralView_var = ZORHandle<ZORIPrtProceduralView>;
