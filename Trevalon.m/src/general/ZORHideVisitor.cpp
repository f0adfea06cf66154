/*
 * Casts the visited object to a parameter and sets its level to 0.
 */
#include "ZORHideVisitor.h"

#include "ZORIKeshParm.h"

HRESULT ZORHideVisitor::Visit(ZORBaseUnknown* object) {
  const ZORIKeshParm_var parameter(object);
  if (!parameter) return E_FAIL;
  parameter->SetVisibilityLevel(0);
  return S_OK;
}
