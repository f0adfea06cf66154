// The publication behind an import.
#pragma once

#include "ZORInterface.h"
#include "ZORUnicodeString.h"

// Both answers come through reference arguments, so check the returned HRESULT before using `name`
// or `published`.
class ZORIMfImport : public ZORInterface<ZORIMfImport> {
 public:
  virtual HRESULT GetReferenceName(ZORUnicodeString& name) = 0;
  virtual HRESULT IsAssociatedWithPublication(ZORBoolean& published) = 0;
};
using ZORIMfImport_var = ZORHandle<ZORIMfImport>;
