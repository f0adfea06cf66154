// The link of an import to a source in another instance of an assembly.
#pragma once

#include "ZORIConnector.h"

class ZORIProduct;

class ZORIPrdContextInput : public ZORInterface<ZORIPrdContextInput> {
 public:
  virtual HRESULT SetConnector(const ZORIConnector_var& connector) = 0;
  // Called last when an input is made. May raise an error.
  virtual void Finalize(const ZORBaseUnknown_var& none) = 0;
  // The connector that stands for the source; null when the source or its instance is gone, or when its
  // document isn't open.
  virtual HRESULT GetRelayFeature(ZORBaseUnknown*& relay) = 0;
  // The instance on the side of the import under which the link was made.
  virtual HRESULT GetContextProduct(ZORIProduct*& product) = 0;
};
using ZORIPrdContextInput_var = ZORHandle<ZORIPrdContextInput>;
