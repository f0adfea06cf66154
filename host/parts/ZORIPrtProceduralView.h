// A shape feature in the procedural view: the chain of shapes of its body, each of which starts from the
// result of the one before. Surfaces in a combining shape have this interface, too, but form no chain.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIPrtProceduralView : public ZORInterface<ZORIPrtProceduralView> {
 public:
  // Puts the shape into the chain, behind the reference, and makes it the current feature. If the reference
  // is a body, the shape goes behind the last shape in it. Null stands for the body in which the shape lies
  // already. May raise an error, for example when the reference is neither a shape nor a body.
  virtual void Insert(const ZORISpecObject_var& reference) = 0;
  // Takes the shape out of the chain, and joins its neighbours. The shape stays a child of its body. Does
  // nothing when the shape has no neighbours.
  virtual void Remove() = 0;
};
using ZORIPrtProceduralView_var = ZORHandle<ZORIPrtProceduralView>;
