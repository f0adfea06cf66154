// What imports answer for the host's link interfaces.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonImportInterfaceServices {
 public:
  // Whether an internal global functional feature is an import.
  static ZORBoolean IsImportIGFF(ZORBaseUnknown* element);
};
