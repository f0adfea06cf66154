// A solid shape feature in the procedural view: the chain of shapes of its body, each of which starts from
// the result of the one before.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtProceduralView : public ZORInterface<ZORIPrtProceduralView> {
 public:
  // Puts the shape into the chain, behind the reference. When that is a body, behind its last shape; when it
  // is null, behind the last one of the shape's own body. The shape becomes the current feature.
  virtual void Insert(const ZORISpecObject_var& reference) = 0;
  // Takes the shape out of the chain, and joins its neighbours. It stays a child of its body.
  virtual void Remove() = 0;
};
using ZORIPrtProceduralView_var = ZORHandle<ZORIPrtProceduralView>;
