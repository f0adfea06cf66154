// Name of a feature that the user sees.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

class ZORIAlias : public ZORInterface<ZORIAlias> {
 public:
  virtual ZORUnicodeString GetAlias() = 0;
  virtual HRESULT SetAlias(const ZORUnicodeString& alias) = 0;
  // Whether the user gave the name. Else it was made automatically.
  virtual HRESULT HasPersistentName(ZORBoolean& persistent) = 0;
};

using ZORIAlias_var = ZORHandle<ZORIAlias>;
