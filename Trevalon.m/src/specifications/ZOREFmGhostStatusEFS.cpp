// Ghost status of elementary specifications. When an elementary specification is hidden or shown again,
// nothing inside it has to follow.
#include "ZOREFmGhostStatusFmAdpt.h"
#include "ZORExtension.h"

class ZOREFmGhostStatusEFS : public ZORExtension<ZOREFmGhostStatusEFS, ZOREFmGhostStatusFmAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORIFmGhostStatus::MetaObject, {"ElementaryFunctionalSpecification"}};

  HRESULT GetGhostStatus(ZORBoolean& ghost) const override { return GetGhostStatus0(ghost); }
  HRESULT SetGhostStatus(ZORBoolean ghost) override { return SetGhostStatus0(this, ghost, FALSE); }
  HRESULT ManageGhostModification0(ZORBaseUnknown* element, ZORBoolean) override {
    return element ? S_OK : E_INVALIDARG;
  }
};
ZOR_REGISTER_BOA(ZORIFmGhostStatus, ZOREFmGhostStatusEFS)
