// The host's own class for ZORIPrtContainer, which serves the feature containers of documents.
#include "ZORDocument.h"
#include "ZORExtension.h"
#include "ZORIPrtContainer.h"

class ZORPartContainerExt : public ZORExtension<ZORPartContainerExt, ZORIPrtContainer> {
 public:
  static constexpr ZORClassInfo Info{4, ZORBaseUnknown::MetaObject, {"PartContainer"}};

  HRESULT GetPart(ZORISpecObject*& part) override {
    const ZORDocument* const document = ZORSpecGetObjectDocument(GetImpl());
    ZORISpecObject_var found = document ? document->GetPart() : nullptr;
    return HandOut(found, part);
  }
};

ZOR_REGISTER_BOA(ZORIPrtContainer, ZORPartContainerExt)
