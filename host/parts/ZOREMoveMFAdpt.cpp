#include "ZOREMoveMFAdpt.h"

#include "ZORISpecObject.h"

HRESULT ZOREMoveMFAdpt::Move(const ZORMathTransformation& transformation) {
  HRESULT result = S_OK;
  for (const ZORBaseUnknown_var& child : ZOREMoveMFAdpt::GetMovable()) {
    if (Failed(ZORIMove_var(child)->Move(transformation))) result = E_FAIL;
  }
  return result;
}

ZORListValZORBaseUnknown_var ZOREMoveMFAdpt::GetMovable() {
  ZORListValZORISpecObject_var components;
  if (const ZORISpecObject_var feature(this); feature) feature->ListComponents(components);
  ZORListValZORBaseUnknown_var movable;
  for (const ZORISpecObject_var& component : components) {
    if (ZORIMove_var(component)) movable.Append(component);
  }
  return movable;
}
