// Makes linked features in a part; its feature container answers it.
#pragma once

#include "ZORInterface.h"

class ZORISpecObject;
class ZORPathElement;

class ZORIMfInternalImportFactory : public ZORInterface<ZORIMfInternalImportFactory> {
 public:
  // A new feature that follows the source by itself, with a reference, called with 2, 1, 0 and 1. Hosts don't make them
  // any more: null.
  virtual ZORISpecObject* CreateInternalImport(ZORPathElement* source, int two, int one,
                                               ZORPathElement* target, int zero, int last) = 0;
};
using ZORIMfInternalImportFactory_var = ZORHandle<ZORIMfInternalImportFactory>;
