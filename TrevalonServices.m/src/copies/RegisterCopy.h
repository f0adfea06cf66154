// Registers a copy that has got its place. The host removes it if the paste fails later on, and ends its
// state as a copy when the paste is over.
#pragma once

#include "TrevalonCCPServices.h"

inline HRESULT RegisterCopy(ZORBaseUnknown* copy) {
  const HRESULT known = TrevalonCCPServices::AddThisInCaseOfAccident(copy);
  return Failed(known) ? known : TrevalonCCPServices::AddThisForClean(copy);
}
