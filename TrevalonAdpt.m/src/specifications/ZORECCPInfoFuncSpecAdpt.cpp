#include "ZORECCPInfoFuncSpecAdpt.h"

#include "TrevalonServices.h"

HRESULT ZORECCPInfoFuncSpecAdpt::CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) {
  const HRESULT found = TrevalonServices::GetInWorkObjectAfterInsertion(this, &inWork.Receive());
  // S_FALSE: `inWork` becomes the current feature in place of the pasted one.
  return Succeeded(found) && inWork ? S_FALSE : E_FAIL;
}
