// Whether a pasted import brings results along, which are to be taken instead of new ones.
#pragma once

#include "ZORFmIsImportData.h"

inline bool HasExistingResults(const ZORFmIsImportData& data) {
  return data.existingFRTCs && data.existingFRTCNames && data.existingFRTCKeys && data.existingFRTCOwners;
}
