#include "ZORMf3DBehaviorImpl.h"

#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZORMf3DBehaviorImpl)
ZOR_REGISTER_BOA(ZORIMf3DBehavior2, ZORMf3DBehaviorImpl)

namespace {

HRESULT Is(ZORBaseUnknown* element, short dimension, const char* lateType) {
  const ZORISpecObject_var feature(element);
  if (!feature) return E_FAIL;
  const short present = ZORMfBRepServices::GetDimension(feature);
  return present == dimension || (present < 0 && feature->IsSubTypeOf(lateType)) ? S_OK : E_FAIL;
}

}  // namespace

HRESULT ZORMf3DBehaviorImpl::IsASolid() { return Is(GetImpl(), 3, "Solid"); }
HRESULT ZORMf3DBehaviorImpl::IsAShape() { return Is(GetImpl(), 2, "QORGeom"); }
