// The link of an import to a source in another instance of an assembly.
#pragma once

#include "ZORIConnector.h"

class ZORIProduct;

class ZORIPrdContextInput : public ZORInterface<ZORIPrdContextInput> {
 public:
  virtual HRESULT SetConnector(const ZORIConnector_var& connector) = 0;
  // Called last when an input is made. May raise an error.
  virtual void Finalize(const ZORBaseUnknown_var& none) = 0;
  // A connector to the source; null when the source or its instance is gone, or when the document of either
  // isn't open.
  virtual HRESULT GetRelayFeature(ZORBaseUnknown*& relay) = 0;
  // The link was made for one instance of the part that holds the import. This gives that instance.
  virtual HRESULT GetContextProduct(ZORIProduct*& product) = 0;
};
using ZORIPrdContextInput_var = ZORHandle<ZORIPrdContextInput>;
