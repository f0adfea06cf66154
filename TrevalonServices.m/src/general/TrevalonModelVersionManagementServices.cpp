#include "TrevalonModelVersionManagementServices.h"

HRESULT TrevalonModelVersionManagementServices::IsZORBackContext(ZORBoolean& isZORBack,
                                                                 ZORFmModelVersionManagement& mode) {
  isZORBack = FALSE;
  mode = ZORFmModelVersionManagement_None;
  return S_FALSE;
}
