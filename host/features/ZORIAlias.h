// The name under which the user sees a feature.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORIAlias : public ZORInterface<ZORIAlias> {
 public:
  virtual ZORUnicodeString GetAlias() = 0;
  virtual HRESULT SetAlias(const ZORUnicodeString& alias) = 0;
  // Whether the name was set by SetAlias.
  virtual HRESULT HasPersistentName(ZORBoolean& persistent) = 0;
};

using ZORIAlias_var = ZORHandle<ZORIAlias>;
