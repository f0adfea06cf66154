// Tells how features are being copied. A container answers for the copying that goes on in it, a single copy
// for itself.
#pragma once

#include "ZORInterface.h"

class ZORIIdentifyContext : public ZORInterface<ZORIIdentifyContext> {
 public:
  enum MMCCPContext : int {
    MMCCPContext_None = 0,
    MMCCPContext_KeepNames = 1,  // copies aren't renamed
    MMCCPContext_Tessaplex = 2,  // a template is copied without a feature around its content
    MMCCPContext_CopyPaste = 4,
    // Only for a single copy: it is deleted when the copying ends, if AddThisForClean has noted it
    // (ZORIPrtContCCPManagement).
    MMCCPContext_Suppress = 5,
  };

  virtual HRESULT GetCCPContext(MMCCPContext& context) = 0;
  virtual HRESULT SetCCPContext(MMCCPContext context) = 0;
};

using ZORIIdentifyContext_var = ZORHandle<ZORIIdentifyContext>;
