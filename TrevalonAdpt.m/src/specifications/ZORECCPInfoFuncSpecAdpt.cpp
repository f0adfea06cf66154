#include "ZORECCPInfoFuncSpecAdpt.h"

#include "TrevalonServices.h"

HRESULT ZORECCPInfoFuncSpecAdpt::CouldBeInWorkAfterCCP(ZORISpecObject_var& inWork) {
  const HRESULT found = TrevalonServices::GetInWorkObjectAfterInsertion(this, &inWork.Receive());
  return Succeeded(found) && inWork ? S_FALSE : E_FAIL;
}
