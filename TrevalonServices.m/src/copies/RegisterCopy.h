// To be called once a copy has come to its place: the host removes it when the paste fails later on, and ends
// its state as a copy when the paste is over.
#pragma once

#include "TrevalonCCPServices.h"

inline HRESULT RegisterCopy(ZORBaseUnknown* copy) {
  const HRESULT known = TrevalonCCPServices::AddThisInCaseOfAccident(copy);
  return Failed(known) ? known : TrevalonCCPServices::AddThisForClean(copy);
}
