// Makes an elementary specification together with its result to connect. Functional specifications and their
// descriptions offer this to applications. `owner` is the functional specification that gets the elementary
// one, or its description.
#pragma once

#include "ArgumentError.h"
#include "TrevalonCFSServices.h"
#include "TrevalonFunctionalSpecificationServices.h"

inline HRESULT MakeElementarySpecification(ZORBaseUnknown* owner, const ZORUnicodeString& operand,
                                           const ZORUnicodeString& catalog, const ZORUnicodeString& startup,
                                           ZORIElementaryFunctionalSpecification** efs) {
  if (!efs) return ArgumentError();
  *efs = nullptr;
  ZORUnicodeString clientId;
  if (Failed(TrevalonCFSServices::GetExternalClientId(owner, clientId))) return E_FAIL;
  return TrevalonFunctionalSpecificationServices::CreateElementaryFuncSpecAndFRTC(owner, operand, catalog,
                                                                                  startup, clientId, efs);
}
