// What the host knows of imports between selections; asked of the part container.
#pragma once

#include "ZORInterface.h"

class ZORMathTransformation;
class ZORPathElement;

class ZORIMfInternalImportFactory : public ZORInterface<ZORIMfInternalImportFactory> {
 public:
  // The position of the source's product relative to the target's. E_FAIL when they don't meet in an assembly.
  virtual HRESULT ComputePositioningTransfo(ZORPathElement* source, ZORPathElement* target,
                                            ZORMathTransformation& transformation) = 0;
};

using ZORIMfInternalImportFactory_var = ZORHandle<ZORIMfInternalImportFactory>;
