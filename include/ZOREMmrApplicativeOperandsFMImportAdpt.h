// The same as its base, for imports.
#pragma once

#include "TrevalonImportServices.h"
#include "ZOREMmrApplicativeOperandsFMAdpt.h"

class ZOREMmrApplicativeOperandsFMImportAdpt : public ZOREMmrApplicativeOperandsFMAdpt {
 public:
  // The level that the import was made with.
  HRESULT GetSoftVersion(short& level) { return TrevalonImportServices::GetSoftVersion(GetImpl(), level); }
};
