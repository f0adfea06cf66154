// Host base of ZORIXDLPointingObject: nothing follows from what happens to the link.
#pragma once

#include "ZORIXDLPointingObject.h"

class ZOREXDLPointingObjectAdapter : public ZORIXDLPointingObject {
 public:
  HRESULT OnLinkActivated() override { return S_OK; }
  HRESULT OnLinkDeactivated() override { return S_OK; }
  HRESULT OnLinkModified() override { return S_OK; }
};
