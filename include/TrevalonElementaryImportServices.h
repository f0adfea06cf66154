// Elementary imports: the parts that a functional import is made of.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonElementaryImportServices {
 public:
  // S_FALSE when it is none. `import`: the import that it belongs to.
  static HRESULT IsAElementaryImport(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr);
};
