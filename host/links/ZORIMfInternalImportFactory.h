// What the host knows of imports between selections; answered by the feature container of a part.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORMathTransformation;
class ZORPathElement;

class ZORIMfInternalImportFactory : public ZORInterface<ZORIMfInternalImportFactory> {
 public:
  // A new feature that follows the source by itself, with a reference, called with 2, 1, 0 and 1. Hosts don't
  // make them any more: null.
  virtual ZORISpecObject* CreateInternalImport(ZORPathElement* source, int two, int one,
                                               ZORPathElement* target, int zero, int last) = 0;
  // The position of the source's product relative to the target's. E_FAIL when they don't meet in an
  // assembly.
  virtual HRESULT ComputePositioningTransfo(ZORPathElement* source, ZORPathElement* target,
                                            ZORMathTransformation& transformation) = 0;
};

using ZORIMfInternalImportFactory_var = ZORHandle<ZORIMfInternalImportFactory>;
