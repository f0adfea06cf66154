// What is going on while features are copied: told by their containers for as long as it lasts, and by single
// copies.
#pragma once

#include "ZORInterface.h"

class ZORIIdentifyContext : public ZORInterface<ZORIIdentifyContext> {
 public:
  enum MMCCPContext : int {
    MMCCPContext_None = 0,
    MMCCPContext_KeepNames = 1,  // copies aren't renamed
    MMCCPContext_Tessaplex = 2,  // a template gives free features
    MMCCPContext_CopyPaste = 4,
    MMCCPContext_Suppress = 5,  // of a feature: it goes at the end of the paste
  };

  virtual HRESULT GetCCPContext(MMCCPContext& context) = 0;
  virtual HRESULT SetCCPContext(MMCCPContext context) = 0;
};

using ZORIIdentifyContext_var = ZORHandle<ZORIIdentifyContext>;
