// What happens before an element leaves a functional body.
#pragma once

#include "ZORBaseUnknown.h"

class TrevalonRemoveInternalServices {
 public:
  // Every step runs, whatever becomes of the others: the contributions of the element go, its link is broken,
  // and the body forgets its ghost status. Answers E_FAIL while the document closes.
  static HRESULT BeforeRemoveFunctionalBody(ZORBaseUnknown* body, ZORBaseUnknown* element,
                                            int forCloseContext);

 private:
  static HRESULT BeforeGenericRemoveInCloseContext(ZORBaseUnknown* body, ZORBaseUnknown* element);
};
