#include "ZORESpecVisibleChildFMAdpt.h"

HRESULT ZORESpecVisibleChildFMAdpt::VisibilityChildStatus(ZORSpecVisibility, const ZORBaseUnknown*,
                                                          int* status) {
  *status = 0;  // shown
  return S_OK;
}
