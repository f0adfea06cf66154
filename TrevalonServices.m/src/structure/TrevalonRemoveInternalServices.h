// What happens before an element right under a functional body is deleted.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonRemoveInternalServices {
 public:
  // Takes the element out of its modifier chains, deletes its contributions, breaks its import link, and
  // brings the ghost marks of the body up to date. When one step fails, the others still run. While the
  // document closes, only the ghost marks change, and the answer is E_FAIL.
  static HRESULT BeforeRemoveFunctionalBody(ZORBaseUnknown* body, ZORBaseUnknown* element,
                                            int forCloseContext);

 private:
  static HRESULT BeforeGenericRemoveInCloseContext(ZORBaseUnknown* body, ZORBaseUnknown* element);
};
