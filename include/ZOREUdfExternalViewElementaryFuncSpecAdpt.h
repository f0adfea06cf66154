// What elementary specifications say when a template is made of them.
#pragma once

#include "ZOREUdfExternalViewFMAdpt.h"

class ZOREUdfExternalViewElementaryFuncSpecAdpt : public ZOREUdfExternalViewFMAdpt {
 public:
  // Also leaves out the inputs that the functional specification hands down.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
};
