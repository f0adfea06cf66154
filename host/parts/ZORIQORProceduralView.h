// A surfacic shape feature in the procedural view of its set.
#pragma once

#include "ZORInterface.h"
#include "ZORLists.h"

class ZORIDescendants;
using ZORIDescendants_var = ZORHandle<ZORIDescendants>;

class ZORIQORProceduralView : public ZORInterface<ZORIQORProceduralView> {
 public:
  // Puts the surface behind the reference, or into it when that is a set or body. With `follow` the surface
  // becomes the current feature.
  virtual HRESULT Insert(const ZORIDescendants_var& reference, ZORBoolean follow,
                         const ZORISpecObject_var& none) = 0;
};
using ZORIQORProceduralView_var = ZORHandle<ZORIQORProceduralView>;
