// Functional sub results that come along with an import.
#pragma once

#include "FMIS_FSRInfos.h"
#include "ZORLists.h"

struct ZORFmIsImportData;
struct ZORFmIsSelectionImportContext;
struct ZORFmIsSourceStatus;
struct ZORFmIsTransformationsData;

class TrevalonImportFuncSubResultServices {
 public:
  // S_FALSE with a last error is a warning.
  static HRESULT CreateAllImportFunctionalSubResult(ZORBaseUnknown* import,
                                                    ZORFmIsSelectionImportContext& selection,
                                                    ZORFmIsImportData& data, ZORBoolean forcedLink,
                                                    FMIS_FSRInfos& infos);
  // `operands`: null for all.
  static HRESULT SynchronizeAllImportFunctionalSubResult(
      ZORBaseUnknown* import, ZORBaseUnknown* source, ZORBaseUnknown* sourceCFS, ZORBaseUnknown* targetCFS,
      ZORFmIsTransformationsData& transformations, unsigned char force, const ZORFmIsSourceStatus& status,
      const ZORListValZORUnicodeString* operands, FMIS_FSRInfos& infos);
};
