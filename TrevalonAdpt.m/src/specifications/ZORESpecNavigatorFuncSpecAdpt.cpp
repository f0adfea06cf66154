/*
 * Passes the question for the last single children on to the functional result of the
 * specification.
 */
#include "ZORESpecNavigatorFuncSpecAdpt.h"

#include "TrevalonFunctionalResultServices.h"
#include "ZORISpecObject.h"

HRESULT ZORESpecNavigatorFuncSpecAdpt::GetLastSingleChildren(const ZORUnicodeString& name,
                                                             ZORBaseUnknown_var& first,
                                                             ZORBaseUnknown_var& second, void* context) {
  ZORISpecObject_var result;
  TrevalonFunctionalResultServices::GetFunctionalResult(this, &result.Receive(), "");
  const ZORISpecNavigator_var navigator(result);
  // Without a result that can be navigated, S_OK is returned and first and second stay as the
  // caller passed them.
  return navigator ? navigator->GetLastSingleChildren(name, first, second, context) : S_OK;
}
