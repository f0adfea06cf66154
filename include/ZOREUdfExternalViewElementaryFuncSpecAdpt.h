// What elementary specifications say when a template is made of them.
#pragma once

#include "ZOREUdfExternalViewFMAdpt.h"

class ZOREUdfExternalViewElementaryFuncSpecAdpt : public ZOREUdfExternalViewFMAdpt {
 public:
  // Lists the attributes that may become inputs of the template. The solid that the elementary specification
  // starts from, and the selections on it, are left out.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
};
