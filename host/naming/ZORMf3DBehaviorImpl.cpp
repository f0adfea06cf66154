#include "ZORMf3DBehaviorImpl.h"

#include "ZORFeature.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZORMf3DBehaviorImpl)
ZOR_REGISTER_BOA(ZORIMf3DBehavior2, ZORMf3DBehaviorImpl)

namespace {

// Without geometry, the type tells what it will be.
HRESULT Is(ZORBaseUnknown* element, short dimension, std::initializer_list<const char*> lateTypes) {
  const ZORISpecObject_var feature(element);
  if (!feature) return E_FAIL;
  const short present = ZORMfBRepServices::GetDimension(feature);
  if (present >= 0) return present == dimension ? S_OK : E_FAIL;
  for (const char* lateType : lateTypes) {
    if (feature->IsSubTypeOf(lateType)) return S_OK;
  }
  return E_FAIL;
}

}  // namespace

HRESULT ZORMf3DBehaviorImpl::IsASolid() { return Is(GetImpl(), 3, {"Solid", "ShapeFeature"}); }
HRESULT ZORMf3DBehaviorImpl::IsAShape() { return Is(GetImpl(), 2, {"QORGeom"}); }

// A datum is a copied face that was cut off its source.
HRESULT ZORMf3DBehaviorImpl::IsADatum() {
  const ZORFeature* const feature = ZORFeature::Behind(GetImpl());
  return feature && feature->IsAKindOf("InterPartCopy") && feature->GetInputs().empty() ? S_OK : E_FAIL;
}
