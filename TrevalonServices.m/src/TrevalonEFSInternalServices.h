// Elementary functional specifications, as the library itself asks for them.
#pragma once

#include "ZORLists.h"

class TrevalonEFSInternalServices {
 public:
  // `isImported`: it is moreover an elementary import.
  static HRESULT IsAElementaryFuncSpec(ZORBaseUnknown* object, ZORBoolean& isEFS, ZORBoolean& isImported);

  static HRESULT GetElementaryFuncSpecFRTC(ZORBaseUnknown* efs, ZORISpecObject** frtc);
  static HRESULT GetElementaryFuncSpecFRTCAttrKey(ZORBaseUnknown* efs, ZORISpecAttrKey** key);
  static HRESULT GetElementaryFuncSpecOperandName(ZORBaseUnknown* efs, ZORUnicodeString& operand);
  // Those of a functional specification, in a new list.
  static HRESULT GetListOfElementaryFuncSpecs(ZORBaseUnknown* specification,
                                              ZORListValZORBaseUnknown_var*& list);
};
