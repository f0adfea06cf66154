// Elementary imports: the parts that a functional import is made of.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIElementaryFunctionalSpecification;

class TrevalonElementaryImportServices {
 public:
  // S_FALSE when it is none. `import`: the import that it belongs to.
  static HRESULT IsAElementaryImport(ZORBaseUnknown* object, ZORBoolean& answer,
                                     ZORBaseUnknown** import = nullptr);
  // The one that comes from that elementary specification of the source; E_FAIL without.
  static HRESULT GetElementaryImportFromSourceFuncSpec(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                                       ZORIElementaryFunctionalSpecification** elementary);
};
