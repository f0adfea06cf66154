// Gives the stamp of a feature. By it, links to the feature see whether its result may have changed since
// they last took it over.
#pragma once

#include "ZORInterface.h"

class ZOROmxAny;

class ZORIOmbLinkSynchroStamp : public ZORInterface<ZORIOmbLinkSynchroStamp> {
 public:
  // Returns an opaque value, which changes with each update of the feature and is saved with it. The
  // identifier is one octet, 0.
  virtual HRESULT GetSynchroStamp(const ZOROmxAny& identifier, ZOROmxAny& stamp) = 0;
};

using ZORIOmbLinkSynchroStamp_var = ZORHandle<ZORIOmbLinkSynchroStamp>;
