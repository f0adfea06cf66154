// What is known about a type of combining shape. Applications derive from this class for "<type>_CFSInfos"
// and tell at least the newest version (GetBestSoFarCFSInfos) and the operands of each version
// (GetCFSOperandsName). By comparing the operands, this class decides which versions fit together.
#pragma once

#include "ZORICFSInfos.h"

class ZORECFSInfosAdpt : public ZORICFSInfos {
 public:
  HRESULT GetBestSoFarCFSInfos(ZORUnicodeString& catalog, int& version) const override;
  HRESULT GetCFSOperandsName(int version, const ZORUnicodeString& informationKey,
                             FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override;
  HRESULT GetExternalClientId(ZORUnicodeString& clientId) const override;
  HRESULT IsCompatibleCFSType(const ZORUnicodeString& catalog1, const ZORUnicodeString& type1,
                              const ZORUnicodeString& catalog2, const ZORUnicodeString& type2,
                              ZORBoolean& compatible) const override;
  HRESULT IsCompatibleCFSVersion(int version, int referenceVersion, const ZORUnicodeString& informationKey,
                                 ZORFMActionContext context, ZORBoolean& compatible) const override;
  HRESULT DesignModeAuthorization(ZORFmDesignMode& mode) const override;
  HRESULT BagRepTypeAuthorization(unsigned int& mask) const override;
  HRESULT GetFuncBodyType(ZORFmFuncBodyType& type) const override;
  HRESULT GetCFSOperandsName(int version, FM_CFSOperandsContext context,
                             ZORListValZORUnicodeString& operands) const override;
};
