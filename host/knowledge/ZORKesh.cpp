#include "ZORKesh.h"

#include "ZORIKeshParm.h"
#include "ZORISpecObject.h"

int ZORKesh_IsNewLitt(ZORBaseUnknown* parameter) {
  return ZORIKeshParm_var(parameter) && !ZORISpecObject_var(parameter);
}
