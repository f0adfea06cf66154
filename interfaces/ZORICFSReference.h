// Makes new combining shapes. Only their startups answer this interface.
#pragma once

#include "ZORIContainer.h"
#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORICFS;

class ZORICFSReference : public ZORInterface<ZORICFSReference> {
 public:
  // Makes a combining shape that isn't linked to anything yet. With a null container, the combining shape
  // lies in the container of its startup. Callers pass an empty name. May fail without last error, or raise.
  virtual HRESULT Instanciate(ZORICFS** cfs, const ZORIContainer_var& container,
                              const ZORUnicodeString& name) = 0;
};
using ZORICFSReference_var = ZORHandle<ZORICFSReference>;
