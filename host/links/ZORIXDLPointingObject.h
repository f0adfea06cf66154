// Tells a feature what happens to its link to another document. This host never calls it.
#pragma once

#include "ZORInterface.h"

class ZORIXDLPointingObject : public ZORInterface<ZORIXDLPointingObject> {
 public:
  virtual HRESULT OnLinkActivated() = 0;
  virtual HRESULT OnLinkDeactivated() = 0;
  virtual HRESULT OnLinkModified() = 0;
};
using ZORIXDLPointingObject_var = ZORHandle<ZORIXDLPointingObject>;
