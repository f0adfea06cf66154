// Base for imports that tell the host between which features an edge lies: see
// ZOREMmrApplicativeOperandsFMAdpt.
#pragma once

#include "TrevalonImportServices.h"
#include "ZOREMmrApplicativeOperandsFMAdpt.h"

class ZOREMmrApplicativeOperandsFMImportAdpt : public ZOREMmrApplicativeOperandsFMAdpt {
 public:
  // The level that the import was made with.
  HRESULT GetSoftVersion(short& level) { return TrevalonImportServices::GetSoftVersion(GetImpl(), level); }
};
