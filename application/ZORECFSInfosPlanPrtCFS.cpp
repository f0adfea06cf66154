#include "ZORECFSInfosThinPrtCFS.h"

// Tells about the type PlanPrtCFS as a whole. It has the first operands of ThinPrtCFS, but no result.
class ZORECFSInfosPlanPrtCFS : public ZORExtension<ZORECFSInfosPlanPrtCFS, ZORECFSInfosThinPrtCFS> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"PlanPrtCFS_CFSInfos"}};

  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = "Plans.feat";
    version = 1;
    return S_OK;
  }
  HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const override {
    type = ZORFmFuncBodyType_None;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosPlanPrtCFS)
