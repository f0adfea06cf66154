#include "ZOREUdfExternalViewFuncSpecAdpt.h"

#include "CallersList.h"
#include "TrevalonCFSServices.h"
#include "ZORICCPable.h"

HRESULT ZOREUdfExternalViewFuncSpecAdpt::AddNecessaryFeatures(ZORListValZORBaseUnknown_var*& features) {
  ZORBoolean compatible = TRUE;
  if (features && Succeeded(TrevalonCFSServices::CompareCFS(this, features, compatible)) && !compatible)
    features->RemoveValue(this);
  return ZOREUdfExternalViewFMAdpt::AddNecessaryFeatures(features);
}

HRESULT ZOREUdfExternalViewFuncSpecAdpt::ComputeNecessaryFeatures(
    ZORSysSimpleHashTable*&, ZORListValZORISpecObject_var*&, ZORListValZORISpecObject_var*& inputsOutputs) {
  const ZORICCPable_var copyable(this);
  if (!copyable) return E_FAIL;
  int answer = 1;
  ZORUnicodeString message;
  if (Succeeded(copyable->CanBeCopied(ZORListValZORBaseUnknown_var(), answer, message)) && !answer)
    CallersList(inputsOutputs).Append(this);
  return S_OK;
}
