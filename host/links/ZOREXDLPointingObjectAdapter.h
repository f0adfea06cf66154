// Host base of ZORIXDLPointingObject: does nothing, whatever happens to the link.
#pragma once

#include "ZORIXDLPointingObject.h"

class ZOREXDLPointingObjectAdapter : public ZORIXDLPointingObject {
 public:
  HRESULT OnLinkActivated() override { return S_OK; }
  HRESULT OnLinkDeactivated() override { return S_OK; }
  HRESULT OnLinkModified() override { return S_OK; }
};
