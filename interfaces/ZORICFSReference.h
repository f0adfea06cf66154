// Startup of a combining shape. Only startups answer.
#pragma once

#include "ZORIContainer.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;

class ZORICFSReference : public ZORInterface<ZORICFSReference> {
 public:
  // New, unlinked CFS feature; a null container means the startup's own; callers pass an empty name.
  // May fail without last error, or raise.
  virtual HRESULT Instanciate(ZORICFS** cfs, const ZORIContainer_var& container,
                              const ZORUnicodeString& name) = 0;
};
using ZORICFSReference_var = ZORHandle<ZORICFSReference>;
