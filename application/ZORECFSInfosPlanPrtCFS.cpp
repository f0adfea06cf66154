#include "ThinPrtOperands.h"
#include "ZORECFSInfosAdpt.h"
#include "ZORExtension.h"

// Tells about the type PlanPrtCFS as a whole. It has the operands of ThinPrtCFS, but no result.
class ZORECFSInfosPlanPrtCFS : public ZORExtension<ZORECFSInfosPlanPrtCFS, ZORECFSInfosAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"PlanPrtCFS_CFSInfos"}};

  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = "Plans.feat";
    version = 1;
    return S_OK;
  }

  using ZORECFSInfosAdpt::GetCFSOperandsName;
  HRESULT GetCFSOperandsName(int, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    operands.RemoveAll();
    if (context == FM_CFSOperandsContext_Dressup || context == FM_CFSOperandsContext_Optional) return S_OK;
    operands.Append(operand::Added);
    operands.Append(operand::Removed);
    return S_OK;
  }

  HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const override {
    mode = ZORFmDesignMode_NeverHybrid;
    return S_OK;
  }
  HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const override {
    type = ZORFmFuncBodyType_None;
    return S_OK;
  }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosPlanPrtCFS)
