// Tells between which features an edge of an import lies. This host never asks imports for it, only
// functional results.
#pragma once

#include "TrevalonImportServices.h"
#include "ZOREMmrApplicativeOperandsFMAdpt.h"

class ZOREMmrApplicativeOperandsFMImportAdpt : public ZOREMmrApplicativeOperandsFMAdpt {
 public:
  // Reads the level of the import algorithm that this import was made with.
  HRESULT GetSoftVersion(short& level) { return TrevalonImportServices::GetSoftVersion(GetImpl(), level); }
};
