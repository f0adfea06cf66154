// Ghost status of elementary specifications. They are hidden and shown together with the specification that
// holds them. Nothing that they hold has to follow.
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
