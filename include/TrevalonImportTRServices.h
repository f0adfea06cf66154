// Technological results of an import: applications make them and bring them in line through
// ZORIFmImportTRMngt. Without the switch FM_IMPORT_TR, these functions do nothing.
#pragma once

#include "ZORBaseUnknown.h"

struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceStatus;
struct ZORFmIsTransformationsData;

class TrevalonImportTRServices {
 public:
  static HRESULT CreateImportTR(ZORBaseUnknown* import, ZORFmIsSelectionImportContext& selection,
                                ZORFmIsImportData& data, ZORFmIsTransformationsData& transformations,
                                ZORBoolean forcedLink);
  static HRESULT SynchronizeImportTR(ZORBaseUnknown* import, ZORBaseUnknown* source,
                                     ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
                                     ZORFmIsTransformationsData& transformations, unsigned char flags,
                                     const ZORFmIsSourceStatus& status);
};
