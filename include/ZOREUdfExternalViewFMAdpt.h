// What functional features say when a template is made of them. Applications derive from it, or from one of
// its own adapters, and register theirs for ZORIUdfExternalView.
#pragma once

#include "ZORMmrUdfExternalViewAdapter.h"

class ZOREUdfExternalViewFMAdpt : public ZORMmrUdfExternalViewAdapter {
 public:
  // Leaves out what points into the feature's combining shape: an instance finds its own.
  ZORListValZORBaseUnknown_var* GetParentsAttributes(int mode) override;
};
