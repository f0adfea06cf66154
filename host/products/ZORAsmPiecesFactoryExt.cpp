#include "ZORExtension.h"
#include "ZORFeatureCatalog.h"
#include "ZORFeatureContainer.h"
#include "ZORIAsmPiecesFactory.h"

class ZORAsmPiecesFactoryExt : public ZORExtension<ZORAsmPiecesFactoryExt, ZORIAsmPiecesFactory> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT CreateContextInput(ZORBaseUnknown*& input) override {
    input = nullptr;
    ZORFeatureContainer* const container = ZORFeatureContainer::Behind(GetImpl());
    if (!container) return E_FAIL;
    ZORBaseUnknown_var made(&container->Make(*ZORFeatureCatalog::FindType("PrdContextInput")));
    return HandOut(made, input);
  }
};
ZOR_REGISTER_BOA(ZORIAsmPiecesFactory, ZORAsmPiecesFactoryExt)
