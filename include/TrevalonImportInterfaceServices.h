// What imports answer for the host's link interfaces.
#pragma once

#include "ZORLists.h"

class TrevalonImportInterfaceServices {
 public:
  // Whether an internal global functional feature is an import.
  static ZORBoolean IsImportIGFF(ZORBaseUnknown* element);
  // What the import was made from, in its product.
  static HRESULT GetSelectedFeatureInSourceProduct(ZORBaseUnknown* import, ZORISpecObject_var& source);
};
