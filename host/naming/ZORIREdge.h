// Answered by the selection of an edge between two faces.
#pragma once

#include "ZORInterface.h"

class ZORIBRepAccess;

class ZORIREdge : public ZORInterface<ZORIREdge> {
 public:
  // The adjacent faces, in no particular order.
  virtual HRESULT GetFirstFace(ZORIBRepAccess*& face) = 0;
  virtual HRESULT GetSecondFace(ZORIBRepAccess*& face) = 0;
  // Whether the two faces were made by different features. `mode` isn't read.
  virtual ZORBoolean IsAnIntersection(int mode) = 0;
};
using ZORIREdge_var = ZORHandle<ZORIREdge>;
