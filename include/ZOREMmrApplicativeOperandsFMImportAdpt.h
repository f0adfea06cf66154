// Which features an edge lies between, for imports.
#pragma once

#include "TrevalonImportServices.h"
#include "ZOREMmrApplicativeOperandsFMAdpt.h"

class ZOREMmrApplicativeOperandsFMImportAdpt : public ZOREMmrApplicativeOperandsFMAdpt {
 public:
  // The level that the import was made with.
  HRESULT GetSoftVersion(short& level) { return TrevalonImportServices::GetSoftVersion(GetImpl(), level); }
};
