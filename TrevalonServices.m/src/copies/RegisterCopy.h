// Registers a pasted copy with the host, which removes the copy if the paste fails later on, and clears the
// copy's own context (ZORIIdentifyContext) when the paste is over.
#pragma once

#include "TrevalonCCPServices.h"

inline HRESULT RegisterCopy(ZORBaseUnknown* copy) {
  const HRESULT known = TrevalonCCPServices::AddThisInCaseOfAccident(copy);
  return Failed(known) ? known : TrevalonCCPServices::AddThisForClean(copy);
}
