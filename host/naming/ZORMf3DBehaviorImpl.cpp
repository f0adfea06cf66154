#include "ZORMf3DBehaviorImpl.h"

#include "ZORFeature.h"
#include "ZORISpecObject.h"
#include "ZORMfBRepServices.h"

ZOR_REGISTER_BOA(ZORIMf3DBehavior, ZORMf3DBehaviorImpl)
ZOR_REGISTER_BOA(ZORIMf3DBehavior2, ZORMf3DBehaviorImpl)

namespace {

// Whether the element's result has this dimension. Without a result the type tells which one it will have.
HRESULT HasResultDimension(ZORBaseUnknown* element, short dimension,
                           std::initializer_list<const char*> lateTypes) {
  const ZORISpecObject_var feature(element);
  if (!feature) return E_FAIL;
  const short resultDimension = ZORMfBRepServices::GetDimension(feature);
  if (resultDimension >= 0) return resultDimension == dimension ? S_OK : E_FAIL;
  for (const char* lateType : lateTypes) {
    if (feature->IsSubTypeOf(lateType)) return S_OK;
  }
  return E_FAIL;
}

}  // namespace

HRESULT ZORMf3DBehaviorImpl::IsASolid() {
  return HasResultDimension(GetImpl(), 3, {"Solid", "ShapeFeature"});
}
HRESULT ZORMf3DBehaviorImpl::IsAShape() { return HasResultDimension(GetImpl(), 2, {"QORGeom"}); }

// A datum is a copied face that was cut off its source.
HRESULT ZORMf3DBehaviorImpl::IsADatum() {
  const ZORFeature* const feature = ZORFeature::Behind(GetImpl());
  return feature && feature->IsAKindOf("InterPartCopy") && feature->GetInputs().empty() ? S_OK : E_FAIL;
}
