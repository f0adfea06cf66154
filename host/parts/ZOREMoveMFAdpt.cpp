#include "ZOREMoveMFAdpt.h"

#include "ZORISpecObject.h"

namespace {

void AddMovableIn(const ZORISpecObject_var& feature, ZORListValZORBaseUnknown_var& movable) {
  ZORListValZORISpecObject_var components;
  if (feature) feature->ListComponents(components);
  for (const ZORISpecObject_var& component : components) {
    if (ZORIMove_var(component)) {
      movable.Append(component);
    } else {
      AddMovableIn(component, movable);
    }
  }
}

}  // namespace

HRESULT ZOREMoveMFAdpt::Move(const ZORMathTransformation& transformation) {
  HRESULT result = S_OK;
  for (const ZORBaseUnknown_var& child : ZOREMoveMFAdpt::GetMovable()) {
    if (Failed(ZORIMove_var(child)->Move(transformation))) result = E_FAIL;
  }
  return result;
}

ZORListValZORBaseUnknown_var ZOREMoveMFAdpt::GetMovable() {
  ZORListValZORBaseUnknown_var movable;
  AddMovableIn(ZORISpecObject_var(this), movable);
  return movable;
}
