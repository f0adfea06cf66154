// Services for imports from one selection to another. The feature container of a part implements them.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORMathTransformation;
class ZORPathElement;

class ZORIMfInternalImportFactory : public ZORInterface<ZORIMfInternalImportFactory> {
 public:
  // Would make a feature that follows the source by itself, with a reference. This host makes none and
  // answers null. Callers pass 2, 1, 0 and 1 as numbers.
  virtual ZORISpecObject* CreateInternalImport(ZORPathElement* source, int two, int one,
                                               ZORPathElement* target, int zero, int last) = 0;
  // The position of the source's product relative to the target's. When one of them has no product, nothing
  // is moved. E_FAIL when the products lie in different assemblies.
  virtual HRESULT ComputePositioningTransfo(ZORPathElement* source, ZORPathElement* target,
                                            ZORMathTransformation& transformation) = 0;
};

using ZORIMfInternalImportFactory_var = ZORHandle<ZORIMfInternalImportFactory>;
