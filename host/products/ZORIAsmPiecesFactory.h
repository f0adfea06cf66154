// Makes the link inputs of imports to sources in other instances; answered by the container that holds them.
#pragma once

#include "ZORInterface.h"

class ZORIAsmPiecesFactory : public ZORInterface<ZORIAsmPiecesFactory> {
 public:
  // The new input answers ZORIPrdContextInput.
  virtual HRESULT CreateContextInput(ZORBaseUnknown*& input) = 0;
};
using ZORIAsmPiecesFactory_var = ZORHandle<ZORIAsmPiecesFactory>;
