// Tells where the product of one selection stands relative to that of another. This host makes no internal
// imports.
#include "ZORExtension.h"
#include "ZORIMfInternalImportFactory.h"
#include "ZORIMovable.h"
#include "ZORMathTransformation.h"
#include "ZORPathElement.h"

class ZORInternalImportFactoryExt
    : public ZORExtension<ZORInternalImportFactoryExt, ZORIMfInternalImportFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  ZORISpecObject* CreateInternalImport(ZORPathElement*, int, int, ZORPathElement*, int, int) override {
    return nullptr;
  }

  // A selection outside an assembly has no position. The transformation then moves nothing.
  HRESULT ComputePositioningTransfo(ZORPathElement* source, ZORPathElement* target,
                                    ZORMathTransformation& transformation) override {
    if (!source || !target) return E_INVALIDARG;
    const ZORIMovable_var from(source->SearchObject(ZORIMovable::ClassName()));
    const ZORIMovable_var to(target->SearchObject(ZORIMovable::ClassName()));
    if (from && to) return from->GetPosition(transformation, to, nullptr, 1);
    transformation = ZORMathTransformation();
    return S_OK;
  }
};

ZOR_REGISTER_BOA(ZORIMfInternalImportFactory, ZORInternalImportFactoryExt)
