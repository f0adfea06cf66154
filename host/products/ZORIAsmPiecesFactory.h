// Makes link inputs for imports from other instances of an assembly. The container of a part has this
// interface, and holds the inputs.
#pragma once

#include "ZORInterface.h"

class ZORIAsmPiecesFactory : public ZORInterface<ZORIAsmPiecesFactory> {
 public:
  // The new input answers ZORIPrdContextInput.
  virtual HRESULT CreateContextInput(ZORBaseUnknown*& input) = 0;
};
using ZORIAsmPiecesFactory_var = ZORHandle<ZORIAsmPiecesFactory>;
