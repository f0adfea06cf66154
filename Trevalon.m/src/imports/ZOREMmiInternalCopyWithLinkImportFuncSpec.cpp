// An import that follows a source in its own part is a copy with link.
#include "ZORExtension.h"
#include "ZORIMechanicalImportInternal.h"
#include "ZORIMmiInternalCopyWithLink.h"

// Hands out the relay feature of an import under whatever interface the caller asks for, by way of
// the import's own ZORIMechanicalImportInternal.
class ZOREMmiInternalCopyWithLinkImportFuncSpec
    : public ZORExtension<ZOREMmiInternalCopyWithLinkImportFuncSpec, ZORIMmiInternalCopyWithLink> {
 public:
  static constexpr ZORClassInfo Info{
      4, ZORIMmiInternalCopyWithLink::MetaObject, {"ImportFunctionalSpecification"}};

  HRESULT GetRelayFeature(const IID& iid, void** object) override {
    if (!object) return E_FAIL;
    *object = nullptr;
    const ZORIMechanicalImportInternal_var import(this);
    const ZORBaseUnknown_var relay = import ? import->GetRelayFeature() : nullptr;
    // Without a relay, the caller gets E_FAIL and a null `*object`. Otherwise QueryInterface
    // decides the result and adds the reference that the caller must release.
    return relay ? relay->QueryInterface(iid, object) : E_FAIL;
  }
};
ZOR_REGISTER_BOA(ZORIMmiInternalCopyWithLink, ZOREMmiInternalCopyWithLinkImportFuncSpec)
