// Tells about the type ThinPrtCFS as a whole: its catalog, its newest version, and the operands of each
// version.
#pragma once

#include "Operands.h"
#include "ZORECFSInfosAdpt.h"
#include "ZORExtension.h"

class ZORECFSInfosThinPrtCFS : public ZORExtension<ZORECFSInfosThinPrtCFS, ZORECFSInfosAdpt> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"ThinPrtCFS_CFSInfos"}};

  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = "ZORWNTCFS.feat";
    version = 1;
    return S_OK;
  }

  // If a new version gets more operands, add them here for that version and later ones.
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
    type = ZORFmFuncBodyType_Solid;
    return S_OK;
  }
};
