#include "ZORECFSDescriptionAdpt.h"

#include "TrevalonCFSServices.h"

HRESULT ZORECFSDescriptionAdpt::ListOperands(ZORListValZORUnicodeString& operands) {
  const int version = GetVersion();
  if (version == -1) return E_FAIL;
  constexpr auto All = ZORICFSInfos::FM_CFSOperandsContext_All;
  const HRESULT named =
      TrevalonCFSServices::GetCFSOperandsName(GetCFSType(), version, GetInformationKey(), All, operands);
  return Failed(named) ? named : TrevalonCFSServices::ListOperandsOfNewerElements(this, All, operands);
}

ZORUnicodeString ZORECFSDescriptionAdpt::GetCFSType() {
  ZORUnicodeString type;
  TrevalonCFSServices::GetCFSType(this, type);
  return type;
}

ZORUnicodeString ZORECFSDescriptionAdpt::GetInformationKey() {
  ZORUnicodeString key;
  TrevalonCFSServices::GetInformationKey(this, key);
  return key;
}

int ZORECFSDescriptionAdpt::GetVersion() {
  int version = -1;
  TrevalonCFSServices::GetVersion(this, version);
  return version;
}
