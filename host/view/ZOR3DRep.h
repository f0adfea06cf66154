// Representation of something in space.
#pragma once

#include "ZORRep.h"

class ZOR3DRep : public ZORRep {
 public:
  using ZORRep::ZORRep;
};
