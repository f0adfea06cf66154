/*
 * Makes a parameter for each exposed attribute of a specification, pairing keys[i] with owners[i],
 * counted from 1. Without a description both lists stay empty and the result is still S_OK.
 */
#include "ZOREParmRestoreFuncSpecAdpt.h"

#include "ZORIFunctionalSpecificationDescription.h"
#include "ZORISpecAttrAccess.h"
#include "ZORISpecAttrKey.h"
#include "ZORKesh.h"

HRESULT ZOREParmRestoreFuncSpecAdpt::Restore() {
  const ZORIFunctionalSpecificationDescription_var description(this);
  ZORListValZORISpecAttrKey_var keys;
  ZORListValZORBaseUnknown_var owners;
  if (description) description->GetAllExposedAttrKeys(keys, owners);
  // With 1, the call makes the parameter that shows the attribute.
  for (int i = 1; i <= keys.Size(); ++i) ZORKesh_GetParm(ZORISpecAttrAccess_var(owners[i]), keys[i], 1);
  return S_OK;
}
