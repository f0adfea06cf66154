// The link of an import to a source in another instance of an assembly.
#pragma once

#include "ZORIConnector.h"

class ZORIProduct;

class ZORIPrdContextInput : public ZORInterface<ZORIPrdContextInput> {
 public:
  virtual HRESULT SetConnector(const ZORIConnector_var& connector) = 0;
  // Called last when an input is made. May raise an error.
  virtual void Finalize(const ZORBaseUnknown_var& none) = 0;
  // A connector to the source; null when the source or its instance is gone, or when a document of them isn't
  // open.
  virtual HRESULT GetRelayFeature(ZORBaseUnknown*& relay) = 0;
  // The instance of the import's own part under which the link was made.
  virtual HRESULT GetContextProduct(ZORIProduct*& product) = 0;
};
using ZORIPrdContextInput_var = ZORHandle<ZORIPrdContextInput>;
