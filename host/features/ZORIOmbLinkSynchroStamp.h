// Tells links to a feature whether its result changed since.
#pragma once

#include "ZORInterface.h"

class ZOROmxAny;

class ZORIOmbLinkSynchroStamp : public ZORInterface<ZORIOmbLinkSynchroStamp> {
 public:
  // An opaque value that changes exactly when the result does, also over save and reload. The identifier is
  // one octet, 0.
  virtual HRESULT GetSynchroStamp(const ZOROmxAny& identifier, ZOROmxAny& stamp) = 0;
};

using ZORIOmbLinkSynchroStamp_var = ZORHandle<ZORIOmbLinkSynchroStamp>;
