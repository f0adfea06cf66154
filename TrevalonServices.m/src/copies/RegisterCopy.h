// Registers a copy that has got its place. The host removes it if the paste fails later on, and ends its
// state as a copy when the paste is over.
#pragma once

#include "TrevalonCCPServices.h"

inline HRESULT RegisterCopy(ZORBaseUnknown* copy) {
  const HRESULT registered = TrevalonCCPServices::AddThisInCaseOfAccident(copy);
  return Failed(registered) ? registered : TrevalonCCPServices::AddThisForClean(copy);
}
