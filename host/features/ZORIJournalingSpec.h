// The name of a feature in the labels of faces, edges and vertices: the same in each session, never empty.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORIJournalingSpec : public ZORInterface<ZORIJournalingSpec> {
 public:
  virtual ZORUnicodeString GetJournalingName() = 0;
};

using ZORIJournalingSpec_var = ZORHandle<ZORIJournalingSpec>;
