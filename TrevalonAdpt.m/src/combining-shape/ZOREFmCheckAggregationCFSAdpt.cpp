#include "ZOREFmCheckAggregationCFSAdpt.h"

HRESULT ZOREFmCheckAggregationCFSAdpt::AuthorizedElementForAggregation(ZORBaseUnknown*, ZORBaseUnknown*,
                                                                       ZORBoolean& authorized) const {
  authorized = FALSE;
  return E_NOTIMPL;
}
