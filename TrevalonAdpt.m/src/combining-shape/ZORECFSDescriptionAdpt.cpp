#include "ZORECFSDescriptionAdpt.h"

#include "TrevalonCFSServices.h"

HRESULT ZORECFSDescriptionAdpt::ListOperands(ZORListValZORUnicodeString& operands) {
  return GetVersion() == -1 ? E_FAIL
                            : TrevalonCFSServices::GetCFSOperandsName(
                                  this, ZORICFSInfos::FM_CFSOperandsContext_All, operands);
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
