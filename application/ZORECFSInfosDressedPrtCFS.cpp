#include "ZORECFSInfosThinPrtCFS.h"

// Tells about the type DressedPrtCFS as a whole. It has the operands of ThinPrtCFS, one for dress-ups and,
// since version 2, one for drilling.
class ZORECFSInfosDressedPrtCFS : public ZORExtension<ZORECFSInfosDressedPrtCFS, ZORECFSInfosThinPrtCFS> {
 public:
  static constexpr ZORClassInfo Info{4, ZORICFSInfos::MetaObject, {"DressedPrtCFS_CFSInfos"}};

  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override {
    catalog = "Chamfers.feat";
    version = 2;
    return S_OK;
  }
  // Specifications that are made for ThinPrtCFS fit here, too.
  HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                              const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                              ZORBoolean& compatible) const override {
    compatible = type1 == "ThinPrtCFS" ? TRUE : FALSE;
    return compatible
               ? S_OK
               : ZORECFSInfosThinPrtCFS::IsCompatibleCFSType(catalog1, type1, catalog2, type2, compatible);
  }
  using ZORECFSInfosThinPrtCFS::GetCFSOperandsName;
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override {
    const HRESULT code = ZORECFSInfosThinPrtCFS::GetCFSOperandsName(version, context, operands);
    if (context == FM_CFSOperandsContext_All || context == FM_CFSOperandsContext_Dressup)
      operands.Append(operand::Dressed);
    const bool isOfBodies =
        context != FM_CFSOperandsContext_Dressup && context != FM_CFSOperandsContext_Optional;
    if (version >= 2 && isOfBodies) operands.Append(operand::Drilled);
    return code;
  }
};
ZOR_REGISTER_BOA(ZORICFSInfos, ZORECFSInfosDressedPrtCFS)
