// What functional features say when a template is made of them. Applications derive from it, or from an
// adapter that is derived from it, and register their class for ZORIUdfExternalView.
#pragma once

#include "ZORMmrUdfExternalViewAdapter.h"

class ZOREUdfExternalViewFMAdpt : public ZORMmrUdfExternalViewAdapter {
 public:
  // Leaves out attributes that point into the feature's combining shape: an instance of the template finds
  // its own combining shape.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
};
