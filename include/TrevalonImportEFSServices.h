// Elementary specifications that an import copied from its source, and what they remember of that.
#pragma once

#include "ZORBaseUnknown.h"

class ZORIElementaryFunctionalSpecification;

class TrevalonImportEFSServices {
 public:
  // The copy that the target has of an elementary specification of the source; E_FAIL without.
  static HRESULT RetrieveNewTargetElementaryFuncSpec(ZORBaseUnknown* target, ZORBaseUnknown* source,
                                                     ZORIElementaryFunctionalSpecification** copy);
  static HRESULT IsAnImportedEFS(ZORBaseUnknown* efs, ZORBoolean& imported);
  // Whether the source was active, or modified, when it was last looked at; S_FALSE without record.
  static HRESULT GetSourceEFSActivity(ZORBaseUnknown* efs, ZORBoolean& active);
  static HRESULT GetSourceEFSModified(ZORBaseUnknown* efs, ZORBoolean& modified);
};
