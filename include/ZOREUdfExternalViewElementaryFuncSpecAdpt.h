// What elementary specifications say when a template is made of them.
#pragma once

#include "ZOREUdfExternalViewFMAdpt.h"

class ZOREUdfExternalViewElementaryFuncSpecAdpt : public ZOREUdfExternalViewFMAdpt {
 public:
  // Also without the inputs that the specification hands down to it.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
};
